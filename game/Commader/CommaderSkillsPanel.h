// The tree of the commander's skills. A lit line leads to a skill that is open; a tap on any skill tells more of it.
#pragma once

#include <map>

#include "game/Core/Frame/Screen.h"

class CommaderSkillsPanel : public Screen {
 public:
    CommaderSkillsPanel() : Screen("CommaderSkillsPanel") {}

 private:
    void setup() override;
    void drawLine(int from, int to);
    void refresh() override;
    void reset();

    std::multimap<int, engine::Node*> lines;  // by the skill that they lead to
};

bool isUnlock(int skillId);  // the skills above it have the points that it waits for

// Into a node of commandSkillUnit.lyt.
void showSkill(engine::Node& unit, int skillId);
