// What a player's buffs add up to. The pool follows from his state alone, by one formula for game and server; it is made anew
// when that state changes, so nothing is ever taken back, and a query is a single look-up.
//
// A share multiplies its base as base × (1 + v) and divides a time or an upkeep; the capacities (ids 30 to 40) are added.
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
        HERO_BUF,    // the commander's skills, what he wears, and the medals in it
        VIP_BUF,
        ACCEPT_BUF,  // the title
        BUINGING_BUF,
        CAPTURE_HERO,
        EXCUTE_HERO,  // the monument
        COUNT
    };
};

// The totals of some buffs. What has none is 0.
class BuffSums {
 public:
    void add(int buffId, const BuffValue& value);

    double one(int buffId) const;  // whatever their keys
    double pair(int buffId, int key) const;
    double tri(int buffId, int target, int property) const;  // a class of units also has what all troops or all traps have
    double value(int buffId, const BuffValue& form) const;   // one of the three, by the keys that `form` has

    // For the units of a class (the `troopType` of their row): one of ProtoBufType.
    double ability(int troopType, int property) const;

 private:
    double at(int buffId, int first, int second) const;
    std::unordered_map<int, double> totals;
};

// A buff of the shop that runs, or the newbie protection.
struct BoughtBuff {
    int itemId = 0;
    int64_t startTime = 0;

    const BuffItem& row() const { return buffList.at(itemId); }
    int64_t endTime() const { return startTime + row().effectDuration; }
    bool isShield() const { return row().buffTypeId <= BuffDescIdConfig::shield; }
};
constexpr int NEWBIE_SHIELD = 0;  // stands for its item

// Whether using an item ends the buff of another. Each ends an earlier one of its own: durations never add up.
bool endsBuffOf(int itemId, int runningItemId);

// All of a player that gives buffs.
struct BuffSources {
    const msg::UserInfo& user;  // research, VIP and title
    const msg::HeroInfo& hero;
    const msg::BuildingJob* construction = nullptr;
    std::vector<const msg::BuildingRecord*> buildings{};
    std::vector<const msg::EquipmentBean*> equipment{};
    std::vector<BoughtBuff> bought{};
    int64_t monumentEnd = 0;
    int prisonerLevel = 0;  // of the best commander in his prison
};

BuffSources getBuffSources(const msg::SyncDateResp& game);  // but for the prisoners, whom it does not list

class BuffPool : public BuffSums {
 public:
    BuffPool() = default;
    BuffPool(const BuffSources& sources, double now);

    const BuffSums& of(int source) const { return bySource.at(size_t(source)); }
    const BuffSums& forMarch(bool withCommander) const { return withCommander ? *this : others; }
    Protection protection() const;

    // The moment at which the first of its timed buffs ends.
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
