// The pieces of equipment that fit one slot of the commander, with those in use first. The player sees what a piece gives, and
// puts it on or takes it off.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

namespace msg {
class EquipmentBean;
}

class CommaderChooseEquipPanel : public CommonTopPanel {
 public:
    explicit CommaderChooseEquipPanel(int slot);

 private:
    void setup() override;
    void refresh() override;
    void describe(const msg::EquipmentBean& piece);
    void dress();
    void openDetail();

    const int slot;
    std::vector<int64_t> listed;
    int64_t chosen = 0;
    std::string described;  // the chosen piece as last shown, to notice changes
};
