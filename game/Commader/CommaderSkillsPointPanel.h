// One skill: what it does, what would open it, and how many of the free points go into it. It stays open for as long as more can.
#pragma once

#include <functional>

#include "game/Core/Frame/Dialog.h"

class CommaderSkillsPointPanel : public Dialog {
 public:
    CommaderSkillsPointPanel(int skillId, std::function<void()> assigned)
        : Dialog("CommaderSkillsPointPanel"), skillId(skillId), assigned(std::move(assigned)) {}

 private:
    void setup() override;
    int mostToAssign() const;
    void show();
    void assignSkillPoint();
    void showDesc();

    const int skillId;
    const std::function<void()> assigned;
};
