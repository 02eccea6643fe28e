// The page of one rally: its members with their troops, and the free places, from which the player can join. For an enemy's
// rally, it shows the reinforcements of the target instead, and the player can send more.
#pragma once

#include "game/AllianceWar/RallyHead.h"
#include "game/Core/Frame/CommonTopPanel.h"

class AllianceWarDetailPanel : public CommonTopPanel {
 public:
    AllianceWarDetailPanel(int64_t rallyId, ALLY_TYPE rallyType);

 private:
    void setup() override;
    void refresh() override;
    void showTimes();
    engine::Ref<engine::Node> makeRow(int row);
    bool mayHelp() const;
    void help();

    const int64_t rallyId;
    const ALLY_TYPE rallyType;
    msg::RallyRecord rallyData;
};
