// The tree of the commander's skills. A line lights up when it leads to an unlocked skill.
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

    std::multimap<int, engine::Node*> lines;  // by the id of the skill that they lead to
};

bool isUnlock(int skillId);  // whether its parents in the tree have the required points

// Shows a skill in a node of commandSkillUnit.lyt.
void showSkill(engine::Node& unit, int skillId);
