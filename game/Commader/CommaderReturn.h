// The two ways to a living commander after an execution.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Frame/Dialog.h"
#include "rules/Prison.h"

// Brings the same one back: for the item if the player has it, else for gold or loyalty.
class CommaderResurrectPanel : public Dialog {
 public:
    CommaderResurrectPanel() : Dialog("CommaderResurrectPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void resurrect();

    rules::ResurrectionPayment payment = rules::PAY_ITEM_OR_GOLD;
};

// Chooses a successor.
class CommaderSelectPanel : public CommonTopPanel {
 public:
    CommaderSelectPanel();

 private:
    void setup() override;
    void choose(int heroId);
    void recruit();

    int chosen = 0;
};
