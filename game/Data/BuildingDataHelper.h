// The player's buildings, by the tile they stand on, and what follows from them: free tiles, capacities, the price of a level.
// A kind is one of rules::BuildingId; the command center stands on tile 1.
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
void updateBuildingInfo(int posId, const msg::BuildingRecord* record);  // nullptr: the tile is free again
void updateBuildingLv(int posId, int delta);

// --- finding them. What is not there is nullptr or 0.
const std::map<int, msg::BuildingRecord>& all();
const msg::BuildingRecord* getBuildingByPosId(int posId);
const msg::BuildingRecord* getBuildingDataByBuildId(int64_t id);
const msg::BuildingRecord* getBuildingByConfigId(int kind);
std::vector<const msg::BuildingRecord*> insertBuildingsById(int kind);  // the lowest level first
std::map<int, std::vector<const msg::BuildingRecord*>> insertBuildings();
std::vector<int> levels(int kind);  // as the rules want them
bool hasBuildById(int kind);
int getBuildingNum(int kind);
int getMaxBuildLv(int kind);
int getMaxBuildPosId(int kind);
int getPosIdByBuildId(int kind, int maxLevel);  // the highest that is not above `maxLevel`
std::string getBuildingPosName(int kind);       // the node of its tile in the city

// Its name with the level that is being worked on, 0 when nothing is.
struct NameAndLevel {
    std::string name;
    int level = 0;
};
NameAndLevel getBuildingById(int64_t id);

// --- tiles that are free and unlocked
struct BlankPosIds {
    std::vector<int> urban, rural;
};
BlankPosIds getBlankPosIds();
int getBlankPos(int kind);
bool hasBlankPos(int kind);

// --- the command center
int getCCLevel();
bool isNewPlayer();
double getMaxSendTroopNum();  // units that one march may take
int getBattleTroopNum();      // marches that may be out at once

// --- what all buildings of a kind give together
int64_t getBuildingPower();
double getRallyTroopNum();
double getReinforceTroopNum();
double getTradeBase();

// --- building
bool canUpgrade();
std::string canDestruct(int kind);  // empty when it may go, or what speaks against it

struct BuildingTime {
    std::string base, actual;  // as the building's page writes them
};
BuildingTime getBuildingTime(int kind, int currentLevel);
int64_t getInstantPrice(int kind, int level);  // to reach it at once, in gold
bool enoughGold(int kind, int currentLevel);

// Books what reaching a level costs: factor -1 pays, 0.5 gives back. A level that was reached at once took gold too, and brings
// at once what it brings.
void syncResData(int kind, int level, double factor, std::optional<int64_t> gold = {});

}  // namespace BuildingDataHelper
