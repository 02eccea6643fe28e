// The jobs for which the player has requested help, those of other members that the player can help with, and the loyalty earned
// by helping today.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/alliance_help.pb.h"

class AllianceHelpPanel : public Screen {
 public:
    AllianceHelpPanel() : Screen("AllianceHelpPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void showLoyalty();
    void show(engine::Node& cell, const msg::HelpInfo& request);
    void helpAll();

    std::vector<msg::HelpInfo> requests;
};
