// The dialog of one skill: what it does, what unlocks it, and how many of the free points to assign. It closes after
// an assignment if no more points can follow.
#pragma once

#include "game/Core/Frame/Dialog.h"

class CommaderSkillsPointPanel : public Dialog {
 public:
    explicit CommaderSkillsPointPanel(int skillId) : Dialog("CommaderSkillsPointPanel"), skillId(skillId) {}

 private:
    void setup() override;
    int mostToAssign() const;
    void refresh() override;
    void showAction();
    void assignSkillPoint();
    void showDesc();

    const int skillId;
};
