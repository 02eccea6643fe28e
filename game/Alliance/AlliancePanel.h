// The main screen of the player's alliance: who it is, what waits for him there, and the rows that lead to its pages.
#pragma once

#include "game/Alliance/AlliancePanelController.h"
#include "rules/Alliance.h"

class AlliancePanel : public Screen {
 public:
    static void open(int content = rules::MAIN_CONTENT);  // the alliance window, and in it a page at once

    AlliancePanel(AlliancePanelController& window, int first) : Screen("AlliancePanel"), window(window), first(first) {}

 private:
    void setup() override;
    void ask();
    void setupHeader();
    void setupRows();
    void refresh() override;
    void changeOtherContent(int content);

    AlliancePanelController& window;
    int first;
    engine::Node *helpBadge = nullptr, *warBadge = nullptr;
};
