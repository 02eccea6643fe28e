// The pulsing frame around city and map while the radar sees somebody coming, in the colour of the most dangerous march.
#pragma once

#include "game/Core/Frame/Screen.h"

class RadarWarning : public Screen {
 public:
    RadarWarning() : Screen("radarWarning") {}

 private:
    void setup() override;
    void refresh() override;
};
