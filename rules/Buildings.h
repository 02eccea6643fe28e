// The buildings of the city: twenty kinds of twenty-one levels, and what follows from a building's level alone.
// What else a rule needs of the player comes as an argument, so that game and server count alike.
#pragma once

#include <functional>
#include <span>

#include "rules/Buffs.h"
#include "rules/Resources.h"

namespace rules {

enum BuildingId : int {
    BUILDING_ID_STRONG_HOLD = 1,
    BUILDING_ID_WALL,
    BUILDING_ID_FARM,
    BUILDING_ID_WOOD,
    BUILDING_ID_OIL,
    BUILDING_ID_ORE,
    BUILDING_ID_GOLDEN,
    BUILDING_ID_PEOPLE_HOUSE,
    BUILDING_ID_ARMS_FACTORY,
    BUILDING_ID_HEROS_SCHOOL,
    BUILDING_ID_HOSPITAL,
    BUILDING_ID_RADAR,
    BUILDING_ID_TECHNOLOGY,
    BUILDING_ID_STORE_HOUSE,
    BUILDING_ID_FORGE,
    BUILDING_ID_EMBASSY,
    BUILDING_ID_CONCACT_CENTER,
    BUILDING_ID_MARKET_PLACE,
    BUILDING_ID_PRISON,
    BUILDING_ID_MONUMENT,
};

// A building under construction has level 0.
constexpr int LV_MIN = 0;
constexpr int LV_MAX = 21;

// What a number in the level rows means: the heading above it, and the buff id under which the building grants it (0: none).
struct BuildingEffect {
    TextKey title;
    bool ifPercentage = false;
    int ifBuff = 0;
    void read(Row& row);
};

struct BuildingKind {
    std::string buildingEnName;
    int buildingType = 0;  // 0 stands in the resource area, 1 in the city
    bool canDestruct = false;
    bool canOpen = false;
    bool isUnique = false;
    int produce = 0;  // the resource it produces
    TextKey buildingName, buildingListTip, buildingDesc, buildingDetails;
    std::vector<BuildingEffect> effects;  // of each number in `upGradePara`
    BuildingEffect bonus;                 // of `bonusPara`
    void read(Row& row);
};
inline const Table<BuildingKind> buildingList{"Configure/config_gp/Building", "buildingList"};

// What it takes to reach a level, and what the building does while it stands at it.
struct BuildingLevel {
    struct Building {
        int id = 0;
        int num = 0;  // its level
        void read(Row& row) { row.link("id", id, buildingList)("num", num); }
    };

    Resources cost;
    int time = 0;  // seconds, before buffs
    int power = 0;
    int commanderExp = 0;
    std::vector<Building> buildingRequire;
    std::vector<Amount> itemRequire;
    std::vector<double> upGradePara;
    TextKey upGradeText;  // the radar's effect, told in words
    BuffValue bonusPara;  // only where it changes: it holds up to the next level that has one

    int destructTime() const { return (time + 1) / 2; }
    void read(Row& row);
};

// The levels of a kind, or one of them; nullptr when there is no such kind or level.
const Table<BuildingLevel>* getTableById(int kind);
const BuildingLevel* getBuildingInfoByLevel(int kind, int level);

// One condition of a level: so much of a resource, so many of an item, or a building of that level.
struct BuildCondition {
    enum Sort { resource, item, building } sort;
    int id;
    int64_t num;
    bool operator==(const BuildCondition&) const = default;
};
std::vector<BuildCondition> getBuildUpCondition(int kind, int level);

// How many of an item a player has, or how high his best building of a kind is.
using CountOf = std::function<int64_t(int id)>;

bool enoughBasicRes(int kind, int level, const Resources& stock);
bool enoughItem(int kind, int level, const CountOf& itemNumber);
bool enoughBuildingLv(int kind, int level, const CountOf& maxBuildLv);
bool enoughUpgrade(int kind, int currentLevel, const Resources& stock, const CountOf& itemNumber, const CountOf& maxBuildLv);

// Seconds to reach a level, with the building speed buff.
double getBuildingTime(int kind, int level, double buildingSpeed);

// What the player's stock changes by when a level is paid (factor -1) or given up (0.5). Items come back whole.
struct StockChange {
    Resources resources;
    std::vector<Amount> items;
};
StockChange getLevelStockChange(int kind, int level, double factor);

// The power of a building: that of all its levels.
int64_t getBuildingPower(int kind, int level);

// An effect of a building at a level, counted from 0; 0 for what is not built yet. With many levels, that of all these buildings.
double getEffect(int kind, int level, size_t effect = 0);
double getEffect(int kind, std::span<const int> levels, size_t effect = 0);

// The bonus in force at a level; empty below the first level that has one.
const BuffValue& getLevelBonus(int kind, int level);

// The troops that one march may take, and the marches that may be out at once.
double getMaxSendTroopNum(int centerLevel, double marchSizeLimit, double marchCapacity);
int getBattleTroopNum(int centerLevel, int extraMarchSlots);

}  // namespace rules
