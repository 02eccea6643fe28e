// The data of alliances, and pushes to their members.
#include "server/Alliance.h"

#include <algorithm>

#include "proto/Notifies.h"
#include "rules/Numbers.h"
#include "rules/Settings.h"
#include "server/Players.h"

namespace server {

namespace {

// Adds one member to the totals. Callers pass a copy of the stored record, so power, size and
// leader are derived from the players each time. Counting a member twice on the same copy would
// double their share.
void count(msg::AllianceInfo& alliance, const Player& member) {
    const auto& info = member.game().user_info();
    alliance.set_power(alliance.power() + info.power());
    alliance.set_member_num(alliance.member_num() + 1);
    if (rankOf(member) != rules::RANK_LEADER) return;
    alliance.set_leader_id(info.id());
    alliance.set_leader_name(info.name());
}

// Creates or completes the record of the player's alliance. Text files may omit it, and damage may have destroyed it.
void prepare(World& world, Player& player) {
    if (!allianceOf(player)) return;
    auto& membership = *player.mutable_game()->mutable_user_info()->mutable_user_alliance_info();
    auto& alliance = world.edit<state::Alliance>(membership.id());
    msg::AllianceInfo info;
    // These are defaults. The merge below overwrites them with whatever the record has set, so
    // only gaps are filled: a stored gift level of 5 stays 5, and a missing one becomes 1.
    info.set_id(membership.id());
    info.set_name(membership.name());
    info.set_abbr(membership.abbr());
    info.set_icon_bg(1);
    info.set_icon_fg(1);
    info.set_color(1);
    info.set_gift_level(1);
    info.set_language(rules::languageConfig.at(1).remark);
    info.MergeFrom(alliance.info());
    *alliance.mutable_info() = info;
    // The first member to be prepared decides the kingdom; later ones leave it alone.
    if (!alliance.has_kingdom()) alliance.set_kingdom(kingdomOf(player));
    // The record wins over the member's own copy, which may hold an outdated name or tag.
    membership.set_name(info.name());
    membership.set_abbr(info.abbr());
}
const OnArrival arrives{prepare};

// Repairs alliances without a record or a leader, and removes applicants and invited players who are not in their kingdom.
const OnOpen tidyUp{[](World& world) {
    // The first member found creates the missing record, so the other members of that alliance are
    // skipped.
    for (const auto& [id, player] : world.all())
        if (allianceOf(player) && !world.find<state::Alliance>(allianceOf(player))) prepare(world, *world.editPlayer(id));
    for (auto [id, alliance] : world.each<state::Alliance>()) {
        auto isElsewhere = [&, kingdom = alliance->kingdom()](int64_t userId) {
            const Player* player = world.findPlayer(userId);
            // Also true for ids that lead to no player, or to one with a different id.
            return !player || idOf(*player) != userId || kingdomOf(*player) != kingdom;
        };
        // Looks before editing, so that alliances with nothing to remove are not touched.
        if (std::ranges::any_of(alliance->applicants(), isElsewhere) || std::ranges::any_of(alliance->invited(), isElsewhere))
            for (auto* ids :
                 {world.edit<state::Alliance>(id).mutable_applicants(), world.edit<state::Alliance>(id).mutable_invited()})
                ids->erase(std::remove_if(ids->begin(), ids->end(), isElsewhere), ids->end());
        // There is no heir if the alliance has a leader or no members. Otherwise the leadership
        // goes to whoever joined first.
        const Player* heir = leaderOf(world, id) ? nullptr : longestMember(membersOf(world, id));
        if (!heir) continue;
        auto& info = *world.editPlayer(idOf(*heir))->mutable_game()->mutable_user_info();
        info.mutable_user_alliance_info()->set_level(rules::RANK_LEADER);
    }
}};

}  // namespace

// Goes through all players, since membership is stored with the player and the alliance keeps no
// list. Avoid calling it in a loop over alliances; `alliancesIn` shows how to count them in one
// pass.
std::vector<const Player*> membersOf(const World& world, int64_t allianceId) {
    std::vector<const Player*> members;
    // Without the test for 0, the id 0 would match every player who has no alliance.
    for (const auto& [id, player] : world.all())
        if (allianceId && allianceOf(player) == allianceId) members.push_back(&player);
    return members;
}

Found<const Player> leaderOf(const World& world, int64_t allianceId) {
    for (const Player* member : membersOf(world, allianceId))
        if (rankOf(*member) == rules::RANK_LEADER) return {member, allianceId};
    return nullptr;
}

msg::AllianceInfo allianceInfo(const World& world, int64_t allianceId) {
    const auto alliance = world.find<state::Alliance>(allianceId);
    if (!alliance) return {};
    msg::AllianceInfo info = alliance->info();
    // The key is what counts, even if the record itself lacks the id.
    info.set_id(allianceId);
    for (const Player* member : membersOf(world, allianceId)) count(info, *member);
    return info;
}

const Player* longestMember(const std::vector<const Player*>& members) {
    auto joined = [](const Player* member) { return member->game().user_info().user_alliance_info().join_alliance_time(); };
    // An empty list has no smallest element to dereference. On a tie the earlier member in the
    // list wins, and a missing join time reads as 0, which counts as the earliest.
    return members.empty() ? nullptr : *std::ranges::min_element(members, {}, joined);
}

std::vector<msg::AllianceInfo> alliancesIn(const World& world, int kingdom) {
    // Collects the alliances of the kingdom first, then adds each player to theirs in a single
    // pass. Players whose alliance is not in the map are skipped.
    std::map<int64_t, msg::AllianceInfo> found;
    for (auto [id, alliance] : world.each<state::Alliance>())
        if (alliance->kingdom() == kingdom) (found[id] = alliance->info()).set_id(id);
    for (const auto& [id, player] : world.all())
        if (auto alliance = found.find(allianceOf(player)); alliance != found.end()) count(alliance->second, player);
    std::vector<msg::AllianceInfo> all;
    for (auto& [id, alliance] : found) all.push_back(std::move(alliance));
    // The map yields the alliances by ascending id, and a stable sort keeps that order for equal
    // power: 7 and 9 with 500 each stay 7, 9.
    std::ranges::stable_sort(all, std::greater(), &msg::AllianceInfo::power);
    return all;
}

std::string fullNameOf(const World& world, int64_t allianceId) {
    const auto alliance = world.find<state::Alliance>(allianceId);
    return alliance ? "(" + alliance->info().abbr() + ")" + alliance->info().name() : "";
}

void addHonour(World& world, int64_t allianceId, int64_t honour) {
    // `prepare` relies on `edit` to create a missing record, so without this test an unknown id
    // would leave behind an alliance without members.
    if (!world.find<state::Alliance>(allianceId)) return;
    auto& info = *world.edit<state::Alliance>(allianceId).mutable_info();
    info.set_founds(rules::addAmounts(info.founds(), honour));
}

void tellAlliance(World& world, int64_t allianceId, const msg::AllianceNotifyMessageResp& news, int64_t except) {
    // The default of 0 for `except` leaves nobody out. An alliance id of 0 has no members, so
    // nothing is sent.
    for (const Player* member : membersOf(world, allianceId))
        if (int64_t id = idOf(*member); id != except) world.push(id, msg::REQUEST_NOTIFY_ID::ALLIANCE_ID.id, news);
}

}  // namespace server
