// The alliance page for a player who has no alliance, with tabs to found one, search for one and answer invitations. For a
// member, `open` leads to the player's own alliance instead.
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
