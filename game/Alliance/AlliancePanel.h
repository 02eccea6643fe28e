// The main screen of the player's alliance: who it is, what waits for him there, and the rows that lead to its pages.
#pragma once

#include "game/Alliance/AlliancePanelController.h"
#include "rules/Alliance.h"

class AlliancePanel : public Screen {
 public:
    // Opens the alliance window, and in it a page at once. `bought` hears of every purchase in the shop.
    static void open(int content = rules::MAIN_CONTENT, std::function<void()> bought = {});

    AlliancePanel(AlliancePanelController& window, int first, std::function<void()> bought)
        : Screen("AlliancePanel"), window(window), first(first), bought(std::move(bought)) {}

 private:
    void setup() override;
    void ask();
    void setupHeader();
    void setupRows();
    void refresh();
    void changeOtherContent(int content);

    AlliancePanelController& window;
    int first;
    std::function<void()> bought;
    engine::Node *helpBadge = nullptr, *warBadge = nullptr;
};
