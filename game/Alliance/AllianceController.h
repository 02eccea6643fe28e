// Lets a player without an alliance found one, search for one or answer invitations. `open` leads members to their own alliance
// instead.
#pragma once

#include <array>

#include "game/Core/Frame/CommonTopPanel.h"

class AllianceController : public CommonTopPanel {
 public:
    static void open();
    AllianceController();

 private:
    enum Tab { createTab, searchTab, inviteTab, tabCount };
    void setup() override;
    void closed() override;
    void switchToTab(int index);

    std::array<Screen*, tabCount> pages{};  // each is created when its tab is first chosen
};
