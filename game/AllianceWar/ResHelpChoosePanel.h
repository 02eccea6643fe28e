// The page on which the player loads a transport of resources for an ally. The level of the marketplace determines how much one
// march can deliver, and the tax.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/player.pb.h"
#include "rules/Marches.h"

class ResHelpChoosePanel : public CommonTopPanel {
 public:
    static void open(const msg::PlayerInfo& ally);  // or tells the player why not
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
