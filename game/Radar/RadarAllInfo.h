// All that the radar knows of one march. It closes when the radar sees something else; when the march arrives, it makes way for
// the city, and the radar with it.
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
    const std::string seen;  // by the radar
};
