// The main page of the player's alliance: its name and announcement, a few buttons, and the menu of its other pages.
#pragma once

#include "game/Alliance/AlliancePanelController.h"
#include "rules/Alliance.h"

class AlliancePanel : public Screen {
 public:
    static void open(int content = rules::MAIN_CONTENT);  // opens the alliance window at a page; an open window only comes up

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
    std::vector<int> rows;  // the page that each row opens; MAIN_CONTENT: the headquarters on the map
};
