// The wars of the alliance, in two tabs: its own rallies that still gather, and all rallies of enemies against it. This is a
// page of the alliance window, and also the page of the contact center.
#pragma once

#include <array>

#include "game/Core/Frame/Screen.h"

class AllianceWarPanel : public Screen {
 public:
    AllianceWarPanel() : Screen("AllianceWarPanel") {}
    explicit AllianceWarPanel(int hallPosId) : Screen("AllianceWarPanel"), hallPosId(hallPosId) {}

 private:
    void setup() override;
    void refresh() override;

    const int hallPosId = 0;
    std::array<std::vector<int64_t>, 2> listed;  // ids of the rallies, by tab and row
};
