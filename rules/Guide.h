// The steps of the tutorial. One says something and waits for its button, or points at something and waits until the game has
// answered a tap there.
#pragma once

#include "rules/Table.h"

namespace rules {

struct GuideRow {
    std::string lyt;  // the layout that shows the text
    TextKey text;
    std::string target;   // an address; `%s` in it is what `mapMove` finds
    std::string mapMove;  // what is brought into view first, in the city or on the map
    int nextStep = 0;     // 0 at the end of a part
    void read(Row& row) { row("lyt", lyt)("text", text)("target", target)("mapMove", mapMove)("nextStep", nextStep); }
};
inline const Table<GuideRow> guideConfig{"Configure/config_gp/Guide", "guideConfig"};

// What the server keeps of it: the step that was begun last, or one of these,
constexpr int TUTORIAL_NOT_STARTED = -1, TUTORIAL_OVER = 0;
// and in a mask, the parts that the player has come to.
constexpr int WAR_FACTORY_SEEN = 1, RESEARCH_SEEN = 2;

}  // namespace rules
