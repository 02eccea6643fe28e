// The way to alliances. A member gets to his own; whoever has none founds one here, looks for one, or answers invitations.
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

    std::array<Screen*, tabCount> pages{};  // each is made when its tab is first chosen
};
