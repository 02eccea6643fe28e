// The pulsing frame around the screen while the radar warns of marches, in the colour of the most dangerous one.
#pragma once

#include "game/Core/Frame/Screen.h"

class RadarWarning : public Screen {
 public:
    RadarWarning() : Screen("radarWarning") {}

 private:
    void setup() override;
    void refresh() override;
};
