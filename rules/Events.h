// The timed events: the actions that earn points, the three targets, and the rewards for targets and ranks. The kingdom, alliance
// and solo events have separate tables for each kind of kingdom. The hell event is the same everywhere, except for the points of
// an action.
#pragma once

#include <array>

#include "rules/Resources.h"

enum EventKind : int { KINGDOM_EVENT = 1, ALLIANCE_EVENT, SOLO_EVENT, HELL_EVENT };

namespace rules {

inline constexpr EventKind eventKinds[] = {KINGDOM_EVENT, ALLIANCE_EVENT, SOLO_EVENT, HELL_EVENT};

// An action that earns points.
struct PointAction {
    std::string typeFunciton;
    int value = 0;
    TextKey typeDesc;
    void read(Row& row) { row("typeFunciton", typeFunciton)("value", value)("typeDesc", typeDesc); }
};

// Whether players or alliances compete; in a kingdom event, both do.
enum class EntrantKind { solo, alliance };

struct EventRow {
    struct Contest {
        std::vector<int> tarPoints;  // without the level's factors; empty if there is no such contest
        std::vector<int> reward;     // for each target, the index in `EventLevel::reward`, from 1
        int leaderBoardReward = 0;   // the index in `EventRank::reward`, from 1
        std::string leaderBoardType;
        bool global() const { return leaderBoardType == "global"; }  // false: each kingdom has its own ranking
    };
    int preTime = 0;  // seconds of preparation, when actions earn no points
    std::vector<int> pointFun;
    Contest solo, alliance;

    const Contest& of(EntrantKind entrants) const { return entrants == EntrantKind::solo ? solo : alliance; }
    bool has(EntrantKind entrants) const { return !of(entrants).tarPoints.empty(); }
    void read(Row& row);
};

// What an event demands and offers at a level of a city or an alliance. `targetPara` has a factor for the points of each
// target. `Reward` is an item, a chest or the id of a pack.
template <class Reward>
struct EventLevel {
    int64_t development = 0;  // the least power of an alliance of this level
    std::vector<double> targetPara;
    std::vector<Reward> reward;
    void read(Row& row) { row("development", development)("targetPara", targetPara)("reward", reward); }
};

template <class Reward>
struct EventRank {
    TextKey rankDesc;
    std::vector<Reward> reward;
    void read(Row& row) { row("rankDesc", rankDesc)("reward", reward); }
};

struct EventPack {
    std::vector<Amount> items;
    void read(Row& row) { row("items", items); }
};

// An entry of an event calendar, with times in UTC.
struct EventDate {
    std::string startTime, endTime;
    int event = 0;
    void read(Row& row) { row("startTime", startTime)("endTime", endTime)("event", event); }
};

// The tables of one kind of kingdom.
struct EventTables {
    explicit EventTables(const char* module);
    Table<PointAction> getPoints;
    Table<EventRow> kingdomEvent, allianceEvent, soloEvent;
    Table<EventLevel<Amount>> targetParaConfig, tarAlliancePara;
    Table<EventRank<int>> soloLeaderBoardReward;
    Table<EventRank<Amount>> allianceLeaderBoardReward;
    Table<EventPack> soloRewardConfig;
    Table<EventDate> currentKingdomEvent, currentAllianceEvent;
};
inline const EventTables eventTables{"Configure/config_gp/eventConfig_1"};  // for the player's kingdom, see `loadVariant`

inline const Table<EventRow> hellEvent{"Configure/config_gp/eventHellConfig", "hellEvent"};
inline const Table<EventLevel<int>> hellPara{"Configure/config_gp/eventHellConfig", "hellPara"};
inline const Table<EventPack> hellReward{"Configure/config_gp/eventHellConfig", "hellReward"};
inline const Table<EventRank<int>> hellLeaderBoardReward{"Configure/config_gp/eventHellConfig", "hellLeaderBoardReward"};
inline const Table<EventPack> hellRewardConfig{"Configure/config_gp/eventHellConfig", "hellRewardConfig"};
inline const Table<EventDate> currentHellEvent{"Configure/config_gp/eventHellConfig", "currentHellEvent"};

// Texts of the event screens.
struct EventText {
    TextKey value;
    void read(Row& row) { row("value", value)("name", value); }
};
inline const NamedTable<EventText> EventDescription{"Configure/config_gp/EventDetailsConfig", "EventDescription"};
inline const NamedTable<EventText> EventHistory{"Configure/config_gp/EventDetailsConfig", "EventHistory"};
inline const NamedTable<EventText> EventHistoryDesc{"Configure/config_gp/EventDetailsConfig", "EventHistoryDesc"};
// The captions of an event's targets. The first row is for the last target.
inline const Table<EventText> rewardDescLabel{"Configure/config_gp/EventDetailsConfig", "rewardDescLabel"};

// Items for a player, or gift chests for an alliance; empty if the tables have no such prize.
using Prize = std::vector<Amount>;

struct EventTarget {
    int64_t points = 0;
    Prize prize;
};

// Reads the rules of one event from its tables.
class Event {
 public:
    Event(EventKind kind, int id, const EventTables& tables = eventTables);

    explicit operator bool() const { return found; }  // whether the tables have this event; if not, call nothing else
    const EventRow& row() const { return *found; }
    std::vector<const PointAction*> actions() const;

    std::vector<EventTarget> targets(EntrantKind entrants, int level) const;  // lowest first; empty if the level has no row
    int ranks(EntrantKind entrants) const;                                    // the number of ranks with a prize
    Prize prizeOfRank(EntrantKind entrants, int rank) const;
    const TextKey& rankDesc(int rank) const;

 private:
    EventKind kind;
    const EventTables* tables;
    const EventRow* found;
};

// A progress bar that ends at the next of three targets. Each target that has been passed takes up a quarter of it. `fill` is 0
// to 1.
struct PointsBar {
    double fill = 0;
    int passed = 0;
};
PointsBar pointsBar(int64_t points, const std::array<int64_t, 3>& targets);

}  // namespace rules
