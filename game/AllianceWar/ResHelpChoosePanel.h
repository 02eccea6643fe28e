// Where the player loads a transport for an ally. The marketplace says how much one march delivers, and what goes as tax.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/player.pb.h"
#include "rules/Marches.h"

class ResHelpChoosePanel : public CommonTopPanel {
 public:
    static void open(const msg::PlayerInfo& ally);  // unless something speaks against it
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
