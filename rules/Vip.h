// The levels of VIP and of super VIP, and their benefits.
#pragma once

#include <map>

#include "rules/BuffDescIdConfig.h"
#include "rules/Buffs.h"

namespace msg {
class UserInfo;
}

namespace rules {

// A benefit: its column in the level tables, and the id of the buff that it grants (0: none).
struct VipBenefit {
    const char* column;
    int buffId;
};
inline constexpr VipBenefit vipBenefits[] = {
    {"freeSpeedUp", BuffDescIdConfig::freeSpeedUp},
    {"foodProduction", BuffDescIdConfig::resProdution},
    {"woodProduction", BuffDescIdConfig::resProdution},
    {"oilProduction", BuffDescIdConfig::resProdution},
    {"steelProduction", BuffDescIdConfig::resProdution},
    {"cashProduction", BuffDescIdConfig::resProdution},
    {"reputationQuest", BuffDescIdConfig::addQuest},
    {"allianceQuest", BuffDescIdConfig::addQuest},
    {"vipQuest", BuffDescIdConfig::addQuest},
    {"marchSpeed", BuffDescIdConfig::troopAndTrapAbility},
    {"researchSpeed", BuffDescIdConfig::researchSpeed},
    {"buildingSpeed", BuffDescIdConfig::buildingSpeed},
    {"autoReputation", BuffDescIdConfig::autoComplete},
    {"autoAlliance", BuffDescIdConfig::autoComplete},
    {"troopAttack", BuffDescIdConfig::troopAndTrapAbility},
    {"troopDefense", BuffDescIdConfig::troopAndTrapAbility},
    {"troopHealth", BuffDescIdConfig::troopAndTrapAbility},
    // Only super VIP has the following.
    {"reducePrisonerExecuteWaitingTime", BuffDescIdConfig::reducePrisonerExecuteWaitingTime},
    {"reduceCommanderCapturedTime", BuffDescIdConfig::reduceCommanderCapturedTime},
    {"trainingSpeed", BuffDescIdConfig::trainingSpeed},
    {"healSpeed", BuffDescIdConfig::healSpeed},
    {"reinforceOnCityLimit", BuffDescIdConfig::reinforceOnCityLimit},
    {"marchSizeLimit", BuffDescIdConfig::marchSizeLimit},
    {"reduceRallyOnCityWaitingTime", BuffDescIdConfig::reduceRallyOnCityWaitingTime},
    {"rallyOnCityLimit", BuffDescIdConfig::rallyOnCityLimit},
    {"rallyMarchSpeedOnCity", BuffDescIdConfig::rallyMarchSpeedOnCity},
    {"autoVip", 0},
};

struct VipLevel {
    int vipPoints = 0;
    std::map<std::string, BuffValue, std::less<>> benefits;
    void read(Row& row);

    // Returns the amount of a benefit; 0 if this level lacks it.
    double amount(std::string_view column) const;
};
inline const Table<VipLevel> vipInfor{"Configure/config_gp/Vip", "vipInfor"};
inline const Table<VipLevel> svip{"Configure/config_gp/Vip", "svip"};

// Adds points, up to those of the last level of super VIP. Returns the levels gained; each brings a day of VIP time.
int addVipPoints(msg::UserInfo& player, int64_t points, double now);
void addVipTime(msg::UserInfo& player, int64_t seconds, double now);  // extends the VIP time that is left, or begins now

// Returns how many seconds before its end a construction can be finished for free. `level` is null while VIP is not active.
int64_t getFreeSpeedUpTime(const VipLevel* level);

// Returns the price in gold of skipping the last `seconds` of a job, running or new; 0 if that is free.
int64_t getFinishPrice(int kind, double seconds, const VipLevel* level);

// The lines of the VIP screen.
struct VipDesc {
    std::string buffType;  // the column of the benefit
    enum : int { SWITCH, NUMBER, PERCENT, DURATION };
    int descForm = SWITCH;  // how the amount is written in place of {1}
    TextKey buffDesc;
    void read(Row& row) { row("buffType", buffType)("descForm", descForm)("buffDesc", buffDesc); }
};
inline const Table<VipDesc> vipDescconfig{"Configure/config_gp/Vip", "vipDescconfig"};

// The VIP points for logging in, keyed by the number of days in a row.
struct LoginReward {
    int points = 0;
    void read(Row& row) { row("points", points); }
};
inline const Table<LoginReward> loginReward{"Configure/config_gp/Vip", "loginReward"};

}  // namespace rules
