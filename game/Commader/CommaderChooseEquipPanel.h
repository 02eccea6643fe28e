// The pieces that fit one slot of the commander, those that he wears first. The player looks at what one gives, and puts it on or
// takes it off.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class CommaderChooseEquipPanel : public CommonTopPanel {
 public:
    CommaderChooseEquipPanel(int slot, std::function<void()> changed);  // told when what he wears looks different

 private:
    void setup() override;
    void choose(int64_t instanceId);
    void dress();
    void openDetail();

    const int slot;
    const std::function<void()> changed;
    std::vector<int64_t> listed;
    int64_t chosen = 0;
};
