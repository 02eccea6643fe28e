// What the radar reveals about marches towards the player, depending on its level.
#pragma once

#include "rules/Table.h"

namespace rules {

// The keys of `radarFunConfig` that reveal a single fact each. The rows after them count troops: first all of a class, then each
// of its kinds.
enum RadarFactId : int {
    RADAR_MARCH_TYPE = 1,
    RADAR_OWNER,
    RADAR_END_TIME,
    RADAR_POSITION,
    RADAR_ALLIANCE,
    RADAR_TOTAL,
    RADAR_HERO_LEVEL
};

struct RadarFact {
    std::string type;  // its section: "basicInfor" or "troopInfor"
    TextKey inforTitle;
    int troopType = 0, troopId = 0;  // the class or the kind of troops that this row counts
    int level = 0;                   // the least level of the radar that reveals it
    void read(Row& row) {
        row("type", type)("inforTitle", inforTitle)("troopType", troopType)("troopId", troopId)("level", level);
    }
};
inline const Table<RadarFact> radarFunConfig{"Configure/config_gp/radarFunConfig", "radarFunConfig"};

}  // namespace rules
