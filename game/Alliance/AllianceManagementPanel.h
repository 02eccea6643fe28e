// The menu of alliance management, with the entries that the player's rank allows.
#pragma once

#include "game/Alliance/AlliancePanelController.h"

class AllianceManagementPanel : public Screen {
 public:
    explicit AllianceManagementPanel(AlliancePanelController& window) : Screen("AllianceManagementPanel"), window(window) {}

 private:
    void setup() override;
    void refresh() override;
    void changeOtherContent(int row);

    AlliancePanelController& window;
    std::vector<int> rows;  // keys of `rules::manage`
};
