// The totals of a player's buffs. Client and server compute them from the player's state in the same way. When that state
// changes, a new pool replaces the old one, so that buffs never have to be removed from a pool.
//
// Most buffs are fractions: a value of v multiplies its base by 1 + v, but divides a time or an upkeep by 1 + v. Others,
// such as march slots, storage limits and the reductions of waiting times, are numbers that are added or subtracted.
#pragma once

#include <array>
#include <limits>
#include <unordered_map>

#include "rules/BuffDescIdConfig.h"
#include "rules/Buffs.h"
#include "rules/Economy.h"

namespace msg {
class BuildingJob;
class BuildingRecord;
class EquipmentBean;
class HeroInfo;
class SyncDateResp;
class UserInfo;
}

namespace rules {

// Where a buff comes from.
struct ADD_BUF_TYPE {
    enum : int {
        SHOP_BUF,
        OPEN_CLOCK,  // research
        HERO_BUF,    // the commander's skills, equipment and medals
        VIP_BUF,
        ACCEPT_BUF,  // the player's title
        BUINGING_BUF,
        CAPTURE_HERO,
        EXCUTE_HERO,  // the monument, after an execution
        COUNT
    };
};

// The totals of some buffs; 0 for all others.
class BuffSums {
 public:
    void add(int buffId, const BuffValue& value);

    double one(int buffId) const;  // the sum of the buff over all its keys
    double pair(int buffId, int key) const;
    double tri(int buffId, int target, int property) const;  // for a unit class, adds the buff for all troops or all traps
    double value(int buffId, const BuffValue& form) const;   // calls the one of these three that fits the length of `form`

    // Returns the bonus on a property, such as `ProtoBufType::attack`, for a unit class as in `UnitKind::troopType`.
    double ability(int troopType, int property) const;

 private:
    double at(int buffId, int first, int second) const;
    std::unordered_map<int, double> totals;
};

// A buff that an item has granted, or the newbie protection.
struct BoughtBuff {
    int itemId = 0;
    int64_t startTime = 0;

    const BuffItem& row() const { return buffList.at(itemId); }
    int64_t endTime() const { return startTime + row().effectDuration; }
    bool isShield() const { return row().buffTypeId <= BuffDescIdConfig::shield; }
};
constexpr int NEWBIE_SHIELD = 0;  // the `itemId` of the newbie protection, which no item grants

// Whether using an item ends the active buff of another item. Using the same item again ends the earlier buff, too: durations are
// never added up.
bool endsBuffOf(int itemId, int runningItemId);

// Everything that gives a player buffs.
struct BuffSources {
    const msg::UserInfo& user;  // research, VIP and title
    const msg::HeroInfo& hero;
    const msg::BuildingJob* construction = nullptr;
    std::vector<const msg::BuildingRecord*> buildings{};
    std::vector<const msg::EquipmentBean*> equipment{};
    std::vector<BoughtBuff> bought{};
    int64_t monumentEnd = 0;
    int prisonerLevel = 0;  // highest level among the commanders whom the player holds
};

BuffSources getBuffSources(const msg::SyncDateResp& game);  // without the prisoners, which `game` does not list

class BuffPool : public BuffSums {
 public:
    BuffPool() = default;
    BuffPool(const BuffSources& sources, double now);

    const BuffSums& of(int source) const { return bySource.at(size_t(source)); }
    const BuffSums& forMarch(bool withCommander) const { return withCommander ? *this : others; }
    Protection protection() const;

    // `validUntil` returns the time when the first timed buff ends. Then a new pool is needed.
    static constexpr double FOR_EVER = std::numeric_limits<double>::infinity();
    double validUntil() const { return until; }

 private:
    void give(int source, int buffId, const BuffValue& value);
    bool runs(int64_t end, double now);
    void addBuildings(const BuffSources& sources, double now);
    void addResearch(const msg::UserInfo& user);
    void addVip(const msg::UserInfo& user, double now);
    void addCommander(const BuffSources& sources);

    std::array<BuffSums, ADD_BUF_TYPE::COUNT> bySource;
    BuffSums others;
    double until = FOR_EVER;
};

}  // namespace rules
