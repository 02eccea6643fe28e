// The steps of the tutorial. A step shows a text, points at a node for the player to tap, or does both.
#pragma once

#include "rules/Table.h"

namespace rules {

struct GuideRow {
    std::string lyt;  // the layout that shows the text
    TextKey text;
    std::string target;   // the path of the node to tap; `%s` stands for what `mapMove` finds
    std::string mapMove;  // what to look for if the target is in the city or on the map
    int nextStep = 0;     // 0 at the end of a part
    void read(Row& row) { row("lyt", lyt)("text", text)("target", target)("mapMove", mapMove)("nextStep", nextStep); }
};
inline const Table<GuideRow> guideConfig{"Configure/config_gp/Guide", "guideConfig"};

// The server stores how far the player has come: the number of a step, or one of these values.
constexpr int TUTORIAL_NOT_STARTED = -1, TUTORIAL_OVER = 0;
// The server also stores which parts the player has reached, as a mask of these bits.
constexpr int WAR_FACTORY_SEEN = 1, RESEARCH_SEEN = 2;

}  // namespace rules
