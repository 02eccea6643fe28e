// The player's buildings by slot (`posId`), and what follows from them: free slots, capacities, upgrade costs. `kind` is a
// rules::BuildingId. The command center is in slot 1.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace msg {
class BuildingRecord;
}

namespace BuildingDataHelper {

void setBuildingData(const msg::BuildingRecord& record);
void updateBuildingInfo(int posId, const msg::BuildingRecord* record);  // nullptr: the slot is free again
void updateBuildingLv(int posId, int delta);

// --- look-ups; nullptr, 0 or an empty text if there is no such building
const std::map<int, msg::BuildingRecord>& all();
const msg::BuildingRecord* getBuildingByPosId(int posId);
const msg::BuildingRecord* getBuildingDataByBuildId(int64_t id);
const msg::BuildingRecord* getBuildingByConfigId(int kind);
std::vector<const msg::BuildingRecord*> insertBuildingsById(int kind);  // the lowest level first
std::map<int, std::vector<const msg::BuildingRecord*>> insertBuildings();
std::vector<int> levels(int kind);  // the level of each, for the functions of `rules`
bool hasBuildById(int kind);
int getBuildingNum(int kind);
int getMaxBuildLv(int kind);
int getMaxBuildPosId(int kind);
int getPosIdByBuildId(int kind, int maxLevel);  // the slot of the highest one up to `maxLevel`
std::string getBuildingPosName(int kind);       // the node of its slot in the city

// `level` is the level under construction or demolition; 0 if the building has no such job.
struct NameAndLevel {
    std::string name;
    int level = 0;
};
NameAndLevel getBuildingById(int64_t id);

// --- slots that are free and unlocked
struct BlankPosIds {
    std::vector<int> urban, rural;
};
BlankPosIds getBlankPosIds();
int getBlankPos(int kind);
bool hasBlankPos(int kind);

// --- the command center
int getCCLevel();
bool isNewPlayer();
double getMaxSendTroopNum();  // units per march
int getBattleTroopNum();      // marches at the same time

// --- what the buildings provide
int64_t getBuildingPower();
double getRallyTroopNum();
double getReinforceTroopNum();
double getTradeBase();

// --- construction
bool canUpgrade();
std::string canDestruct(int kind);  // what prevents it now, or an empty text

struct BuildingTime {
    std::string base, actual;  // texts for the building's page, without and with buffs
};
BuildingTime getBuildingTime(int kind, int currentLevel);
int64_t getInstantPrice(int kind, int level);  // in gold, instead of waiting
bool enoughGold(int kind, int currentLevel);

// Applies the cost of a level: factor -1 pays; 0.5 refunds half of the resources, and all items. For a level that was reached at
// once, `gold` is its price; the level's power and experience are then added, too.
void syncResData(int kind, int level, double factor, std::optional<int64_t> gold = {});

}  // namespace BuildingDataHelper
