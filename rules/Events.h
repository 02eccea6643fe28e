// The timed events: what scores in each, its three targets, and what targets and ranks pay. The kingdom, alliance and solo events
// have tables of their own for each kind of kingdom; the hell event is the same everywhere, but for the points of an action.
#pragma once

#include <array>

#include "rules/Resources.h"

enum EventKind : int { KINGDOM_EVENT = 1, ALLIANCE_EVENT, SOLO_EVENT, HELL_EVENT };

namespace rules {

inline constexpr EventKind eventKinds[] = {KINGDOM_EVENT, ALLIANCE_EVENT, SOLO_EVENT, HELL_EVENT};

// What scores.
struct PointAction {
    std::string typeFunciton;
    int value = 0;
    TextKey typeDesc;
    void read(Row& row) { row("typeFunciton", typeFunciton)("value", value)("typeDesc", typeDesc); }
};

// Players compete, alliances do, or in a kingdom event both.
enum class EntrantKind { solo, alliance };

struct EventRow {
    struct Contest {
        std::vector<int> tarPoints;  // before the level's multipliers; none when this entrants does not compete
        std::vector<int> reward;     // for each target, the column of the level's row, from 1
        int leaderBoardReward = 0;   // the column of the ranks' rows, from 1
        std::string leaderBoardType;
        bool global() const { return leaderBoardType == "global"; }  // else each kingdom ranks its own
    };
    int preTime = 0;  // seconds of preparation, in which nothing scores
    std::vector<int> pointFun;
    Contest solo, alliance;

    const Contest& of(EntrantKind entrants) const { return entrants == EntrantKind::solo ? solo : alliance; }
    bool has(EntrantKind entrants) const { return !of(entrants).tarPoints.empty(); }
    void read(Row& row);
};

// A row by the level of a player or an alliance. `Reward` is an item, a chest or the id of a pack.
template <class Reward>
struct EventLevel {
    int64_t development = 0;  // the power from which on an alliance has this level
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

// A row of a calendar; its times are the first and the last second, in UTC.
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
inline const EventTables eventTables{"Configure/config_gp/eventConfig_1"};  // of the player's kingdom, by `loadVariant`

inline const Table<EventRow> hellEvent{"Configure/config_gp/eventHellConfig", "hellEvent"};
inline const Table<EventLevel<int>> hellPara{"Configure/config_gp/eventHellConfig", "hellPara"};
inline const Table<EventPack> hellReward{"Configure/config_gp/eventHellConfig", "hellReward"};
inline const Table<EventRank<int>> hellLeaderBoardReward{"Configure/config_gp/eventHellConfig", "hellLeaderBoardReward"};
inline const Table<EventPack> hellRewardConfig{"Configure/config_gp/eventHellConfig", "hellRewardConfig"};
inline const Table<EventDate> currentHellEvent{"Configure/config_gp/eventHellConfig", "currentHellEvent"};

// What the event screens explain.
struct EventText {
    TextKey value;
    void read(Row& row) { row("value", value)("name", value); }
};
inline const NamedTable<EventText> EventDescription{"Configure/config_gp/EventDetailsConfig", "EventDescription"};
inline const NamedTable<EventText> EventHistory{"Configure/config_gp/EventDetailsConfig", "EventHistory"};
inline const NamedTable<EventText> EventHistoryDesc{"Configure/config_gp/EventDetailsConfig", "EventHistoryDesc"};
inline const Table<EventText> rewardDescLabel{"Configure/config_gp/EventDetailsConfig",
                                              "rewardDescLabel"};  // the last target first

// Items for a player, gift chests for an alliance. Where a table lacks a row, the prize is empty.
using Prize = std::vector<Amount>;

struct EventTarget {
    int64_t points = 0;
    Prize prize;
};

// One event as its tables describe it.
class Event {
 public:
    Event(EventKind kind, int id, const EventTables& tables = eventTables);

    explicit operator bool() const { return found; }  // the tables know it; nothing else may be asked otherwise
    const EventRow& row() const { return *found; }
    std::vector<const PointAction*> actions() const;

    std::vector<EventTarget> targets(EntrantKind entrants, int level) const;  // the lowest first; none for a level without a row
    int ranks(EntrantKind entrants) const;                                    // that are paid
    Prize prizeOfRank(EntrantKind entrants, int rank) const;
    const TextKey& rankDesc(int rank) const;

 private:
    EventKind kind;
    const EventTables* tables;
    const EventRow* found;
};

// The bar that shows points against three targets. It ends at the next one; those that are passed stand at a quarter and at half.
struct PointsBar {
    double fill = 0;
    int passed = 0;
};
PointsBar pointsBar(int64_t points, const std::array<int64_t, 3>& targets);

}  // namespace rules
