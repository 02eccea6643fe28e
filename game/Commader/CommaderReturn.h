// The two ways to get a commander after an execution.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Frame/Dialog.h"
#include "rules/Prison.h"

// Resurrects the commander, for an item, for gold if the player has no such item, or for loyalty.
class CommaderResurrectPanel : public Dialog {
 public:
    CommaderResurrectPanel() : Dialog("CommaderResurrectPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void resurrect();

    rules::ResurrectionPayment payment = rules::PAY_ITEM_OR_GOLD;
};

// Lets the player choose a successor.
class CommaderSelectPanel : public CommonTopPanel {
 public:
    CommaderSelectPanel();

 private:
    void setup() override;
    void choose(int heroId);
    void recruit();

    int chosen = 0;
};
