// One skill: what it does, what would open it, and how many of the free points go into it. It stays open for as long as more can.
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
