// All that the radar knows about one march. The page closes when the radar's data changes, and at the arrival if the page shows
// when that is.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/radar.pb.h"

class RadarAllInfo : public CommonTopPanel {
 public:
    RadarAllInfo(msg::RadarEntry warning, int radarLevel);

 private:
    void setup() override;
    void refresh() override;

    const msg::RadarEntry warning;
    const int curLv;
    const std::string seen;  // all data of the radar when the page was opened
};
