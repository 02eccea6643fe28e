// Sends resources to an ally. The marketplace's level determines the tax and, together with buffs, how much one march can
// deliver.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/player.pb.h"
#include "rules/Marches.h"

class ResHelpChoosePanel : public CommonTopPanel {
 public:
    static void open(const msg::PlayerInfo& ally);  // if it cannot open, tells the player why
    explicit ResHelpChoosePanel(const msg::PlayerInfo& ally);

 private:
    void setup() override;
    void refresh() override;
    void showAmounts();
    void send();

    const msg::PlayerInfo ally;
    rules::TransferTerms terms;
    rules::Resources amounts;
};
