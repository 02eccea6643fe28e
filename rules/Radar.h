// What the radar tells of a march that comes at the player, level by level.
#pragma once

#include "rules/Table.h"

namespace rules {

// The ids of the rows that say one thing each. The troops follow them: the total of a class, then its kinds.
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
    int troopType = 0, troopId = 0;  // the class or the kind that it counts
    int level = 0;                   // of the radar, from which on it is told
    void read(Row& row) {
        row("type", type)("inforTitle", inforTitle)("troopType", troopType)("troopId", troopId)("level", level);
    }
};
inline const Table<RadarFact> radarFunConfig{"Configure/config_gp/radarFunConfig", "radarFunConfig"};

}  // namespace rules
