// The page of one building: what it is, how high it stands, and the road to its next level.
#pragma once

#include "game/Core/Frame/Screen.h"

class BuildingPanel : public Screen {
   public:
    explicit BuildingPanel(int posId) : Screen("BuildingPanel"), posId(posId) {}

   private:
    void setup() override;
    void refresh();
    int posId;
};
