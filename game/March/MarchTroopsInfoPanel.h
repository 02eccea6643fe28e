// The player's marches outside of the city, a row each: what it does, where, how long still, and what he can do about it.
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
