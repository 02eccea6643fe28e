// The buildings of the city: twenty kinds with twenty-one levels each, their costs and effects. All data of the player that a
// rule needs are arguments, so that client and server get the same results.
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

// A new building has level 0 until it is finished.
constexpr int LV_MIN = 0;
constexpr int LV_MAX = 21;

// Describes an effect of a kind of building: its title, and the id of the buff that it grants (`ifBuff`, 0 for none).
struct BuildingEffect {
    TextKey title;
    bool ifPercentage = false;
    int ifBuff = 0;
    void read(Row& row);
};

struct BuildingKind {
    std::string buildingEnName;
    int buildingType = 0;  // 0: in the resource area, 1: in the city
    bool canDestruct = false;
    bool canOpen = false;
    bool isUnique = false;
    int produce = 0;  // the resource it produces
    TextKey buildingName, buildingListTip, buildingDesc, buildingDetails;
    std::vector<BuildingEffect> effects;  // describe `BuildingLevel::upGradePara` or `upGradeText`
    BuildingEffect bonus;                 // describes `BuildingLevel::bonusPara`
    void read(Row& row);
};
inline const Table<BuildingKind> buildingList{"Configure/config_gp/Building", "buildingList"};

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
    TextKey upGradeText;  // the effect in words; only the radar has one
    BuffValue bonusPara;  // empty if the same as at the level below

    int destructTime() const { return (time + 1) / 2; }
    void read(Row& row);
};

// Return all levels of a building kind, or one of them; nullptr if there is no such kind or level.
const Table<BuildingLevel>* getTableById(int kind);
const BuildingLevel* getBuildingInfoByLevel(int kind, int level);

// A requirement of a level: an amount of a resource or an item, or another building of at least level `num`.
struct BuildCondition {
    enum Sort { resource, item, building } sort;
    int id;
    int64_t num;
    bool operator==(const BuildCondition&) const = default;
};
std::vector<BuildCondition> getBuildUpCondition(int kind, int level);

// The caller's function that looks up how many of an item the player has (`itemNumber`), or the highest level among the player's
// buildings of a kind (`maxBuildLv`).
using CountOf = std::function<int64_t(int id)>;

bool enoughBasicRes(int kind, int level, const Resources& stock);
bool enoughItem(int kind, int level, const CountOf& itemNumber);
bool enoughBuildingLv(int kind, int level, const CountOf& maxBuildLv);
bool enoughUpgrade(int kind, int currentLevel, const Resources& stock, const CountOf& itemNumber, const CountOf& maxBuildLv);

// Seconds to reach a level, with the building speed buff.
double getBuildingTime(int kind, int level, double buildingSpeed);

// The change of the player's stock when a level is paid for (factor -1) or its construction is cancelled (factor 0.5). Items are
// refunded in full.
struct StockChange {
    Resources resources;
    std::vector<Amount> items;
};
StockChange getLevelStockChange(int kind, int level, double factor);

// Returns the power of a building, which is the sum of all levels up to this one.
int64_t getBuildingPower(int kind, int level);

// Returns the effect with this index in `upGradePara`; 0 if there is none. The second function adds it up over buildings of these
// levels.
double getEffect(int kind, int level, size_t effect = 0);
double getEffect(int kind, std::span<const int> levels, size_t effect = 0);

// Returns the bonus at a level; empty below the first level that has one.
const BuffValue& getLevelBonus(int kind, int level);

// Return the most troops in one march, and the most marches at a time.
double getMaxSendTroopNum(int centerLevel, double marchSizeLimit, double marchCapacity);
int getBattleTroopNum(int centerLevel, int extraMarchSlots);

}  // namespace rules
