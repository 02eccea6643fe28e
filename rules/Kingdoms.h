// The kingdoms, and the investments in rebuilding the city that they offer from time to time.
#pragma once

#include "rules/Table.h"

namespace rules {

// A kingdom. Its key is also the id of its server and the `d` of a position.
struct Nation {
    int serverId = 0;
    std::string nationNameEn;                // not translated
    std::string layoutName;                  // its node in the kingdom overview
    int coordinate_x = 0, coordinate_y = 0;  // its cell in the grid of areas, see WorldMap.h; 0: no map
    std::string event, iap;                  // its variants of the event tables and the store tables
    int ifOpen = 0;
    std::string openTime;
    std::string serverIp;
    std::string channelKitCallBack;  // base URL for the app store's payment reports
    void read(Row& row);
};
inline const Table<Nation> nationConfig{"Configure/config_gp/nation", "nationConfig"};

// The word for the population of a kingdom with at least so many users.
struct PopulationClass {
    int population = 0;
    std::string scale;
    void read(Row& row) { row("population", population)("scale", scale); }
};
inline const Table<PopulationClass> population{"Configure/config_gp/nation", "population"};
const std::string& populationScale(int users);

constexpr int64_t USERS_OF_A_SERVER = 1 << 20;
// Returns the kingdom whose server assigned a player's id. Each server has its own range of ids.
constexpr int getServerIdByUserId(int64_t userId) { return int(userId / USERS_OF_A_SERVER); }

// A level of the investment: its price in gold, and the least and the most gold that it returns.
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
