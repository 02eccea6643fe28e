// The kingdoms of the world, and the city rebuilding that each of them offers from time to time.
#pragma once

#include "rules/Table.h"

namespace rules {

// By kingdom id, which is also the id of its server and the `d` of a position.
struct Nation {
    int serverId = 0;
    std::string nationNameEn;                // shown as it is in every language
    std::string layoutName;                  // its picture in the kingdom overview
    int coordinate_x = 0, coordinate_y = 0;  // its place among the maps; 0 while it has none
    std::string event, iap;                  // its variants of the event and store tables
    int ifOpen = 0;
    std::string openTime;
    std::string serverIp;
    std::string channelKitCallBack;  // where payments are reported
    void read(Row& row);
};
inline const Table<Nation> nationConfig{"Configure/config_gp/nation", "nationConfig"};

// How crowded a kingdom is, from so many users on.
struct PopulationClass {
    int population = 0;
    std::string scale;
    void read(Row& row) { row("population", population)("scale", scale); }
};
inline const Table<PopulationClass> population{"Configure/config_gp/nation", "population"};
const std::string& populationScale(int users);

// The kingdom whose server gave out a player's id.
constexpr int64_t USERS_OF_A_SERVER = 1 << 20;
constexpr int getServerIdByUserId(int64_t userId) { return int(userId / USERS_OF_A_SERVER); }

// The gold that each level of the investment takes, and the least and the most it returns.
struct Investment {
    int needMoney = 0, minMoney = 0, maxMoney = 0;
    void read(Row& row) { row("needMoney", needMoney)("minMoney", minMoney)("maxMoney", maxMoney); }
};
inline const Table<Investment> rebuildCity{"Configure/config_gp/rebuildCity", "rebuildCity"};

struct RebuildTime {
    std::string rebuildOpenTime, rebuildCloseTime;
    void read(Row& row) { row("rebuildOpenTime", rebuildOpenTime)("rebuildCloseTime", rebuildCloseTime); }
};
inline const Table<RebuildTime> rebuildTime{"Configure/config_gp/rebuildCity", "rebuildTime"};

}  // namespace rules
