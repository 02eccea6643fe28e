/*
 * Joins the event tables into the targets, prizes and ranks of one event. `Event` looks up its row
 * once, on construction, and its methods combine that row with the tables for levels and ranks.
 * The hell event has its own global tables for targets and solo ranks; the other kinds use the
 * `EventTables` passed in, which must outlive the `Event` because it keeps only pointers. Prizes
 * are either stored directly or as pack ids, and a missing row or number gives an empty prize.
 */
#include "rules/Events.h"

#include <algorithm>
#include <cmath>

namespace rules {

namespace {

// Numbers in the tables count from 1, so 1 is the first entry; 0 and numbers past the end give
// null, which `single` and `pack` turn into an empty prize.
template <class Reward>
const Reward* column(const std::vector<Reward>& rewards, int number) {
    return number >= 1 && size_t(number) <= rewards.size() ? &rewards[number - 1] : nullptr;
}

Prize single(const Amount* thing) { return thing ? Prize{*thing} : Prize{}; }

Prize pack(const Table<EventPack>& packs, const int* id) {
    const EventPack* found = id ? packs.find(*id) : nullptr;
    return found ? found->items : Prize{};
}

template <class Reward, class Unpack>
std::vector<EventTarget> scaled(const EventRow::Contest& contest, const EventLevel<Reward>* level, Unpack unpack) {
    std::vector<EventTarget> targets;
    if (!level) return targets;
    // The shortest list decides, so that no target is read without its factor or reward number.
    size_t count = std::min({contest.tarPoints.size(), contest.reward.size(), level->targetPara.size()});
    for (size_t k = 0; k < count; ++k)
        targets.push_back(
            {int64_t(std::floor(contest.tarPoints[k] * level->targetPara[k])), unpack(column(level->reward, contest.reward[k]))});
    return targets;
}

template <class Reward>
const Reward* ofRank(const Table<EventRank<Reward>>& board, int rank, const EventRow::Contest& contest) {
    const auto* row = board.find(rank);
    return row ? column(row->reward, contest.leaderBoardReward) : nullptr;
}

const Table<EventRow>& rowsOf(EventKind kind, const EventTables& tables) {
    switch (kind) {
        case KINGDOM_EVENT:
            return tables.kingdomEvent;
        case ALLIANCE_EVENT:
            return tables.allianceEvent;
        case SOLO_EVENT:
            return tables.soloEvent;
        default:
            return hellEvent;
    }
}

}  // namespace

void EventRow::read(Row& row) {
    row("preTime", preTime)("pointFun", pointFun);
    // Several column names fill the same field, so a column that a table lacks must leave the
    // field as it is.
    row("tarPoints", solo.tarPoints)("hellPoints", solo.tarPoints)("reward", solo.reward);
    row("soloTarPoints", solo.tarPoints)("soloReward", solo.reward);
    row("soloLeaderBoardReward", solo.leaderBoardReward)("soloLeaderBoardType", solo.leaderBoardType);
    row("allianceTarPoints", alliance.tarPoints)("allianceReward", alliance.reward);
    // Must follow the reading of `alliance.tarPoints`, which decides whether the unprefixed
    // ranking columns belong to the alliances or the players.
    Contest& ranked = has(EntrantKind::alliance) ? alliance : solo;
    row("leaderBoardReward", ranked.leaderBoardReward)("leaderBoardType", ranked.leaderBoardType);
}

EventTables::EventTables(const char* module)
    : getPoints(module, "getPoints"),
      kingdomEvent(module, "kingdomEvent"),
      allianceEvent(module, "allianceEvent"),
      soloEvent(module, "soloEvent"),
      targetParaConfig(module, "targetParaConfig"),
      tarAlliancePara(module, "tarAlliancePara"),
      soloLeaderBoardReward(module, "soloLeaderBoardReward"),
      allianceLeaderBoardReward(module, "allianceLeaderBoardReward"),
      soloRewardConfig(module, "soloRewardConfig"),
      currentKingdomEvent(module, "currentKingdomEvent"),
      currentAllianceEvent(module, "currentAllianceEvent") {}

Event::Event(EventKind kind, int id, const EventTables& tables)
    : kind(kind), tables(&tables), found(rowsOf(kind, tables).find(id)) {}

std::vector<const PointAction*> Event::actions() const {
    std::vector<const PointAction*> all;
    // Ids without a row in `getPoints` are left out, so the result can be shorter than `pointFun`.
    for (int id : found->pointFun)
        if (const PointAction* action = tables->getPoints.find(id)) all.push_back(action);
    return all;
}

std::vector<EventTarget> Event::targets(EntrantKind entrants, int level) const {
    if (kind == HELL_EVENT)
        return scaled(found->of(entrants), hellPara.find(level), [](const int* id) { return pack(hellReward, id); });
    return scaled(found->of(entrants),
                  (entrants == EntrantKind::solo ? tables->targetParaConfig : tables->tarAlliancePara).find(level), single);
}

int Event::ranks(EntrantKind entrants) const {
    if (entrants == EntrantKind::alliance) return int(tables->allianceLeaderBoardReward.size());
    return int((kind == HELL_EVENT ? hellLeaderBoardReward : tables->soloLeaderBoardReward).size());
}

// The rank selects the row and the contest's `leaderBoardReward` the entry in it. For alliances
// that entry is the prize itself, for players the id of a pack.
Prize Event::prizeOfRank(EntrantKind entrants, int rank) const {
    if (entrants == EntrantKind::alliance) return single(ofRank(tables->allianceLeaderBoardReward, rank, found->alliance));
    if (kind == HELL_EVENT) return pack(hellRewardConfig, ofRank(hellLeaderBoardReward, rank, found->solo));
    return pack(tables->soloRewardConfig, ofRank(tables->soloLeaderBoardReward, rank, found->solo));
}

// Covers the players' ranking only, and `rank` must have a row, whereas `prizeOfRank` accepts a
// rank without one.
const TextKey& Event::rankDesc(int rank) const {
    return (kind == HELL_EVENT ? hellLeaderBoardReward : tables->soloLeaderBoardReward).at(rank).rankDesc;
}

// With targets 100, 200 and 400, 300 points have passed two targets and are halfway to the third:
// 0.5 + 0.5 * 0.5 fills 0.75 of the bar. Exactly 200 points fill it completely with `passed` still
// 1; the next point moves on to the third target.
PointsBar pointsBar(int64_t points, const std::array<int64_t, 3>& targets) {
    constexpr double starts[] = {0, .25, .5};
    int64_t from = 0;
    for (int passed = 0; passed < 3; from = targets[passed++]) {
        int64_t to = targets[passed];
        if (points > to) continue;
        // The check avoids a division by zero if the first target is 0.
        double share = to > from ? double(points - from) / double(to - from) : 1;
        return {starts[passed] + (1 - starts[passed]) * share, passed};
    }
    return {1, 3};
}

}  // namespace rules
