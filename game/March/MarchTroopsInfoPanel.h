// Lists the player's marches: what each does, where, the remaining time, and the possible actions.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/March/MarchTroop.h"

class MarchTroopsInfoPanel : public CommonTopPanel {
 public:
    MarchTroopsInfoPanel();

 private:
    void setup() override;
    void refresh() override;
    engine::Ref<engine::Node> makeRow(const MarchTroop& march);
    void updateTroop(engine::Node& row, const MarchTroop& march) const;
};
