// The page of the command center: what the city is called and where it stands, and the ways to its three overviews.
#pragma once

#include "game/Core/Frame/Screen.h"

class StrongHoldPanel : public Screen {
 public:
    explicit StrongHoldPanel(int /*posId*/) : Screen("StrongHoldPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
