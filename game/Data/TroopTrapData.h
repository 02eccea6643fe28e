// The troops at home and the traps on the wall, and totals that include marching troops. `building` is the war factory, for
// troops, or the wall, for traps.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "proto/Rows.h"
#include "rules/Troops.h"

namespace msg {
class TrapCount;
class TroopCount;
}

namespace TroopTrapData {

void syncTroopInfoData(const msg::Rows<msg::TroopCount>& troops);  // replaces all
void syncTrapInfoData(const msg::Rows<msg::TrapCount>& traps);

const std::vector<rules::Amount>& getTroopData();  // by type, ascending
const std::vector<rules::Amount>& getTrapData();
int64_t getOwnTroopNum(int troopType);
int64_t getTrapNumByType(int trapType);

int64_t getHomeTroopNum();
int64_t getMapTroopNum();
int64_t getTotalTroopNum();
int64_t getTotalTrapNum();

// These also change the player's power. Set `noPower` if units only leave for a march or return, or if the caller changes the
// power itself.
void increaseTroopInfo(int troopType, int64_t by, bool noPower = false);
void increaseTrapInfo(int trapType, int64_t by);

int64_t getTroopPower();
int64_t getTrapPower();
int64_t getUpkeep();     // food per hour, without buffs
int64_t getMaxLoaded();  // what the troops at home can carry

// --- training
const rules::UnitKind& getUnitKind(int type, int building);
bool isLocked(const rules::UnitKind& unit);  // true if the research for the unit is missing
double getTroopLimit(int building);          // troops per batch, or traps in total
int64_t getMaxNumByResourceNum(int type, int building);
int64_t getMaxNum(int type, int building);
void syncResData(int type, int64_t num, int building, double factor);  // applies the cost of a batch: -1 pays, 0.5 refunds half

// These return the reason why not, apart from missing research, or an empty string.
std::string canTrainingTroop(int troopType);
std::string canTrainingTrap(int trapType);

}  // namespace TroopTrapData
