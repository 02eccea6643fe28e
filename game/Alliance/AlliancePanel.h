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
    engine::Ref<engine::Node> makeRow(int row);
    void refresh() override;
    void showRows();
    void changeOtherContent(int content);

    AlliancePanelController& window;
    int first;
    std::vector<int> rows;  // their contents; MAIN_CONTENT is the way to the headquarters that the alliance holds
};
