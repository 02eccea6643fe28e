// The page of the command center: the city's name and position, and the buttons of its three overviews.
#pragma once

#include "game/Core/Frame/Screen.h"

class StrongHoldPanel : public Screen {
 public:
    explicit StrongHoldPanel(int /*posId*/) : Screen("StrongHoldPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
