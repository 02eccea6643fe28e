// The page of one building: what it is, how high it stands, and the road to its next level.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class BuildingPanel : public CommonTopPanel {
   public:
    explicit BuildingPanel(int posId) : CommonTopPanel("BuildingPanel", ""), posId(posId) {}

   private:
    void setup() override;
    void refresh();
    int posId;
};
