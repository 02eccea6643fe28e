// All that the radar knows of one march, as it was when the page was opened. When the march arrives, it makes way for the city,
// and the radar with it.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/radar.pb.h"

class RadarAllInfo : public CommonTopPanel {
 public:
    static constexpr const char* NAME = "RadarAllInfo";
    RadarAllInfo(msg::RadarEntry warning, int radarLevel);

 private:
    void setup() override;

    const msg::RadarEntry warning;
    const int curLv;
};
