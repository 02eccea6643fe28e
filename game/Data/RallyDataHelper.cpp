/*
 * Keeps two lists of rallies, the alliance's own and those against it, each by rally id, which is
 * also the leader's user id. Whole records enter and leave through `sync` and `remove`, which
 * recount the war badge. Changes to single marches leave the badge alone, since it counts rallies.
 * Lookups of an unknown rally give null, false or 0.
 */
#include "game/Data/RallyDataHelper.h"

#include <algorithm>

#include "game/Core/State.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserData.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"
#include "rules/WorldMap.h"

namespace {

struct Wars {
    Rallies rallies, defendRallies;
};
Synced<Wars> wars;

// Updates the war badge. After a rally of the alliance has set off, it no longer counts.
void setValidWarNum() {
    // Reads both lists, so the total is right whichever of them has changed. Two gathering
    // rallies, one that has set off and one against the alliance give 3.
    const auto& all = wars->rallies.all();
    auto gathers = [](auto& rally) { return rally.second.rally_info().march_type() == rules::MARCH_ENCAMP_RALLY; };
    NotifyModifyNum::setWarNum(int(std::count_if(all.begin(), all.end(), gathers) + wars->defendRallies.all().size()));
}

// Removes the marches for which `which` is true and keeps the order of the rest. An unknown rally
// is ignored.
template <class Which>
void removeMarches(std::map<int64_t, msg::RallyRecord>& records, int64_t rallyId, Which which) {
    auto found = records.find(rallyId);
    if (found == records.end()) return;
    auto& marches = *found->second.mutable_rally_marches();
    marches.erase(std::remove_if(marches.begin(), marches.end(), which), marches.end());
}

}  // namespace

void Rallies::sync(const msg::RallyRecord& rally) {
    // Without this part there is no id to store the rally under.
    if (!rally.has_rally_info()) return;
    // Replaces the whole record, including its marches.
    records[rally.rally_info().rally_id()] = rally;
    setValidWarNum();
}

void Rallies::remove(int64_t rallyId) {
    records.erase(rallyId);
    setValidWarNum();
}

// The pointer stays valid while the record is in the map; adding other rallies does not move it.
const msg::RallyRecord* Rallies::getRallyDataById(int64_t rallyId) const {
    auto found = records.find(rallyId);
    return found == records.end() ? nullptr : &found->second;
}

bool Rallies::isJoinRally(int64_t rallyId) const {
    const auto* rally = getRallyDataById(rallyId);
    if (!rally) return false;
    const auto& marches = rally->rally_marches();
    return std::any_of(marches.begin(), marches.end(), [](auto& march) { return march.user_id() == UserData::getUserId(); });
}

// Counts marches, the leader's included, which equals the players as long as each has one march in
// the list.
int Rallies::getJoinPlayerNumById(int64_t rallyId) const {
    const auto* rally = getRallyDataById(rallyId);
    return rally ? rally->rally_marches_size() : 0;
}

// The room left for members. With a maximum of 1000, 400 units from the leader, and 300 and 250
// from members, 1000 - 550 = 450 remain. If more were sent than allowed, the result is 0.
int64_t Rallies::getRallyCapacityById(int64_t rallyId) const {
    const auto* rally = getRallyDataById(rallyId);
    if (!rally) return 0;
    int64_t sent = 0;
    for (const auto& march : rally->rally_marches()) {
        if (march.user_id() == rally->rally_info().player_info().player_id()) continue;  // the leader's troops do not count
        for (int64_t num : march.troop_info().troops_num()) sent = rules::addAmounts(sent, num);
    }
    return std::max<int64_t>(0, rally->rally_info().max_troop_num() - sent);
}

// The key is the leader's id, so the player's own rally to this place is left out.
bool Rallies::isAllyAgainst(const msg::Point& place) const {
    return std::ranges::any_of(records, [dest = rules::Place(place)](const auto& entry) {
        const auto& [leaderId, rally] = entry;
        return leaderId != UserData::getUserId() && rules::Place(rally.rally_info().dest_pos()) == dest;
    });
}

// Stores a player's march in a known rally. With `keepsPlace`, it overwrites the player's entry
// where it stands; otherwise the old entry is removed first, so the march goes to the end of the
// list.
void Rallies::putMarch(int64_t rallyId, const msg::MarchInfo& march, bool keepsPlace) {
    auto found = records.find(rallyId);
    if (found == records.end()) return;
    if (!keepsPlace) removeMarches(records, rallyId, [&](auto& other) { return other.user_id() == march.user_id(); });
    auto& marches = *found->second.mutable_rally_marches();
    auto known = std::find_if(marches.begin(), marches.end(), [&](auto& other) { return other.user_id() == march.user_id(); });
    known == marches.end() ? *marches.Add() = march : * known = march;
    if (march.user_id() == rallyId)  // updates the leader's name, which may have changed
        found->second.mutable_rally_info()->mutable_player_info()->set_name(march.player_info().name());
}

// Both ids must match, so the end of one march does not remove a different march of the same
// player.
void Rallies::removeMarch(int64_t rallyId, const msg::MarchInfo& march) {
    removeMarches(records, rallyId,
                  [&](auto& other) { return other.user_id() == march.user_id() && other.march_id() == march.march_id(); });
}

void Rallies::removeMarchesOf(int64_t rallyId, int64_t playerId) {
    removeMarches(records, rallyId, [=](auto& march) { return march.player_info().player_id() == playerId; });
}

namespace RallyDataHelper {

Rallies& rallies() { return wars->rallies; }
Rallies& defendRallies() { return wars->defendRallies; }
void clear() { *wars = {}; }

}  // namespace RallyDataHelper
