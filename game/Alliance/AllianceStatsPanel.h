// The statistics of an alliance: its members by power, their total achievements, and the alliance's places in the rankings.
#pragma once

#include "game/Core/Frame/Screen.h"

class AllianceStatsPanel : public Screen {
 public:
    explicit AllianceStatsPanel(int64_t allianceId) : Screen("AllianceStatsPanel"), allianceId(allianceId) {}

 private:
    void setup() override;
    void ask();
    int64_t allianceId;
};
