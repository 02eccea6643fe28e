// Joining an alliance, ranks, and leaving.
#include "server/Membership.h"

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "rules/Buildings.h"
#include "rules/Kingdoms.h"
#include "server/Deeds.h"
#include "server/Handler.h"
#include "server/Names.h"
#include "server/Stocks.h"

namespace server {

namespace {

using namespace msg::REQUEST_NOTIFY_ID;

msg::UserAllianceInfo& membershipOf(Player& player) {
    // This creates the record when it is missing, so use it for writing; a mere look would leave
    // an empty membership behind.
    return *player.mutable_game()->mutable_user_info()->mutable_user_alliance_info();
}

void tellOfficers(World& world, int64_t allianceId, msg::AllianceManagerNotifyMessageResp news, int64_t except = 0) {
    news.set_result(done);
    for (const Player* member : membersOf(world, allianceId))
        if (isOfficer(*member) && idOf(*member) != except) world.push(idOf(*member), ALLIANCE_MANAGE.id, news);
}

bool isFull(const World& world, int64_t allianceId) { return membersOf(world, allianceId).size() >= rules::ALLIANCE_MEMBERS; }

// Removes all applications and invitations of a player.
void withdraw(World& world, int64_t userId, int64_t by = 0) {
    // Applications and invitations are stored with the alliances, not with the player, so each
    // alliance is searched, but edited only if it lists the player.
    for (auto [id, other] : world.each<state::Alliance>()) {
        dropApplication(world, id, userId, by);
        if (holds(other->invited(), userId)) drop(*world.edit<state::Alliance>(id).mutable_invited(), userId);
    }
}

// Makes the player a member. Open requests for help come along, since a player can ask only once for each job.
void enter(World& world, Player& player, int64_t allianceId, int rank, int64_t by) {
    int64_t userId = idOf(player);
    withdraw(world, userId, by);
    msg::AllianceNotifyMessageResp requests;
    *requests.mutable_help_info() = player.game().alliance_data().helps();
    // Sent before the membership is set below, while the player does not belong to the alliance
    // yet.
    if (requests.help_info_size()) tellAlliance(world, allianceId, requests);

    const auto& alliance = *world.find<state::Alliance>(allianceId);
    auto& membership = membershipOf(player);
    membership.set_id(allianceId);
    membership.set_name(alliance.info().name());
    membership.set_abbr(alliance.info().abbr());
    membership.set_level(rank);
    membership.set_join_alliance_time(int64_t(world.now()));
    // The last comment counts as read, so a new member does not find the whole history unread.
    if (alliance.comments_size()) membership.set_read_comment_id(alliance.comments().rbegin()->comment_id());
    auto& info = *player.mutable_game()->mutable_user_info();
    // The flag is cleared right after this, so leaving and joining again does not bring the gold a
    // second time.
    if (info.first_alliance()) info.set_gold(info.gold() + rules::FIRST_ALLIANCE_GOLD);
    info.set_first_alliance(false);
    tellDeed(world, player, {Deed::joinedAlliance});

    // From here on there is only a push, so whatever must also happen for an offline player
    // belongs above.
    if (!world.isConnected(userId)) return;
    msg::UserNotifyMessageResp news;
    auto& joined = *news.mutable_new_alliance_info();
    *joined.mutable_join_alliance_info() = membership;
    *joined.add_alliances() = allianceInfo(world, allianceId);
    *joined.mutable_join_alliance_data() = fullSyncOf(world, player).alliance_data();
    world.push(userId, USER_ID.id, news);
}

// Removes players who move to another kingdom from their alliance, which belongs to one kingdom.
const OnMove leaveOnMove{[](World& world, Player& was, Player& is) {
    // This comes before the check for an alliance, since a player without one may still have
    // applications in the old kingdom.
    withdraw(world, idOf(was));
    int64_t allianceId = allianceOf(was);
    if (!allianceId) return;
    // `is` is the record after the move. `was` keeps its membership for now, because the steps
    // below still need it to find the alliance and the rank.
    is.mutable_game()->mutable_user_info()->clear_user_alliance_info();
    is.ClearExtension(state::alliance_gifts);
    auto others = membersOf(world, allianceId);
    std::erase(others, &was);
    // A leader's place is handed on before `leaveAlliance` runs, since `makeLeader` needs the
    // former leader to be still in the alliance.
    if (const Player* heir = rankOf(was) == rules::RANK_LEADER ? longestMember(others) : nullptr)
        makeLeader(world, *world.editPlayer(idOf(*heir)), rules::RANK_RECRUIT);
    leaveAlliance(world, was);
    // This comes last, because `leaveAlliance` still edits the alliance's wishes.
    if (others.empty()) world.erase<state::Alliance>(allianceId);
}};

}  // namespace

void mailAlliance(World& world, int64_t allianceId, int kind, const MailParameters& parameters, int64_t except) {
    for (const Player* member : membersOf(world, allianceId))
        if (idOf(*member) != except) sendMail(world, idOf(*member), kind, parameters);
}

msg::ApplyInfo applicationOf(const Player& applicant) {
    const auto& info = applicant.game().user_info();
    msg::ApplyInfo application;
    application.set_user_id(info.id());
    application.set_name(info.name());
    application.set_icon_id(info.icon_id());
    application.set_power(info.power());
    application.set_kill(info.kill());
    return application;
}

// All checks come before the alliance is created, so a refusal leaves none behind.
int foundAlliance(World& world, Player& founder, const msg::AllianceInfo& identity) {
    if (allianceOf(founder)) return inAllianceAlready;
    if (maxLevel(founder, rules::BUILDING_ID_STRONG_HOLD) < rules::ALLIANCE_FOUNDING_LEVEL) return cityTooSmall;
    if (int refused = checkIdentity(world, identity)) return refused;
    int kingdom = kingdomOf(founder);
    // The kingdom's number sets the range of the id: if the counter gives 15 in kingdom 2, the id
    // is 2 * `USERS_OF_A_SERVER` + 15. Ids that are already taken are skipped.
    int64_t id;
    do id = kingdom * rules::USERS_OF_A_SERVER + world.next("alliance");
    while (world.find<state::Alliance>(id));
    auto& alliance = world.edit<state::Alliance>(id);
    alliance.set_kingdom(kingdom);
    *alliance.mutable_info() = identity;
    // Set after the copy of `identity`, which replaces the whole info and would overwrite both
    // fields.
    alliance.mutable_info()->set_id(id);
    alliance.mutable_info()->set_gift_level(1);
    enter(world, founder, id, rules::RANK_LEADER, 0);
    sendMail(world, idOf(founder), MailKind::allianceFounded, {fullNameOf(world, id)});
    return done;
}

// Does not ask whether the alliance is open or has invited the player; that is up to the caller,
// as in `applyToAlliance`.
int joinAlliance(World& world, Player& player, int64_t allianceId, int64_t by) {
    if (allianceOf(player)) return inAllianceAlready;
    const auto alliance = world.find<state::Alliance>(allianceId);
    if (!alliance || alliance->kingdom() != kingdomOf(player)) return noSuchAlliance;
    if (isFull(world, allianceId)) return allianceFull;
    // Mailed before `enter`, so that the newcomer is not among the receivers and gets just the
    // mail below.
    mailAlliance(world, allianceId, MailKind::memberJoined, {nameOf(player)});
    enter(world, player, allianceId, rules::RANK_RECRUIT, by);
    sendMail(world, idOf(player), MailKind::allianceJoined, {fullNameOf(world, allianceId)});
    return done;
}

int applyToAlliance(World& world, Player& player, int64_t allianceId) {
    if (allianceOf(player)) return inAllianceAlready;
    const auto alliance = world.find<state::Alliance>(allianceId);
    if (!alliance || alliance->kingdom() != kingdomOf(player)) return noSuchAlliance;
    // Checked before `appliedAlready`, so a player whose application is still waiting gets in by
    // applying again once he is invited or the alliance opens.
    if (alliance->info().open() || holds(alliance->invited(), idOf(player))) return joinAlliance(world, player, allianceId);
    if (holds(alliance->applicants(), idOf(player))) return appliedAlready;
    if (isFull(world, allianceId)) return allianceFull;
    world.edit<state::Alliance>(allianceId).add_applicants(idOf(player));
    msg::AllianceManagerNotifyMessageResp news;
    *news.add_applies_users() = applicationOf(player);
    tellOfficers(world, allianceId, news);
    return done;
}

void dropApplication(World& world, int64_t allianceId, int64_t userId, int64_t by) {
    // The alliance must exist. Without an application there is neither an edit nor a push, so
    // `withdraw` can call this for each alliance.
    if (!holds(world.find<state::Alliance>(allianceId)->applicants(), userId)) return;
    drop(*world.edit<state::Alliance>(allianceId).mutable_applicants(), userId);
    msg::AllianceManagerNotifyMessageResp news;
    news.add_lose_applies(userId);
    tellOfficers(world, allianceId, news, by);
}

int inviteToAlliance(World& world, const Player& officer, int64_t userId) {
    if (int refused = checkOfficer(officer)) return refused;
    const Player* guest = world.findPlayer(userId);
    auto& alliance = world.edit<state::Alliance>(allianceOf(officer));
    if (!guest || kingdomOf(*guest) != alliance.kingdom()) return noSuchPlayer;
    if (allianceOf(*guest)) return inAllianceAlready;
    if (holds(alliance.invited(), idOf(*guest))) return invitedAlready;
    // A full alliance can invite too; `joinAlliance` refuses the guest as long as there is no
    // place.
    alliance.add_invited(idOf(*guest));
    msg::UserNotifyMessageResp news;
    news.set_invite_num(1);
    world.push(idOf(*guest), USER_ID.id, news);
    return done;
}

void setRank(World& world, Player& member, int rank) {
    // Taken before the change, since only crossing the line between member and officer matters: a
    // new officer receives the waiting applications, and a former one is told to drop them.
    bool wasOfficer = isOfficer(member);
    membershipOf(member).set_level(rank);
    const auto& applicants = world.find<state::Alliance>(allianceOf(member))->applicants();
    if (wasOfficer == isOfficer(member) || applicants.empty()) return;
    msg::AllianceManagerNotifyMessageResp news;
    news.set_result(done);
    for (int64_t id : applicants) {
        if (wasOfficer) news.add_lose_applies(id);
        else *news.add_applies_users() = applicationOf(*world.findPlayer(id));
    }
    world.push(idOf(member), ALLIANCE_MANAGE.id, news);
}

void makeLeader(World& world, Player& member, int rankOfFormer) {
    int64_t allianceId = allianceOf(member);
    // Looked up before any rank changes. The alliance must have a leader, and `member` must belong
    // to it.
    Player& former = *world.editPlayer(idOf(*leaderOf(world, allianceId)));
    setRank(world, former, rankOfFormer);
    setRank(world, member, rules::RANK_LEADER);
    world.edit<state::Alliance>(allianceId).clear_impeaching();
    msg::AllianceNotifyMessageResp news;
    news.set_leader_id(idOf(member));
    news.set_leader_name(nameOf(member));
    tellAlliance(world, allianceId, news, idOf(former));
    sendMail(world, idOf(member), MailKind::newLeader, {});
    // This goes to everyone but the new leader, who has a mail of his own; the former leader gets
    // it too.
    mailAlliance(world, allianceId, MailKind::leaderChanged, {nameOf(former), nameOf(member)}, idOf(member));
}

void leaveAlliance(World& world, Player& member) {
    // Read before the membership is cleared, since the steps below need it. Naming an heir and
    // erasing an alliance without members are left to the caller, as in `leaveOnMove`.
    int64_t allianceId = allianceOf(member);
    member.mutable_game()->mutable_user_info()->clear_user_alliance_info();
    member.ClearExtension(state::alliance_gifts);
    for (auto& wish : *world.edit<state::Alliance>(allianceId).mutable_wishes()) drop(*wish.mutable_user_ids(), idOf(member));
    msg::AllianceNotifyMessageResp news;
    // The requests are over just for this alliance. The player keeps them, and `enter` shows them
    // to the next one.
    for (const auto& help : member.game().alliance_data().helps()) news.add_finished_helps(help.help_id());
    if (news.finished_helps_size()) tellAlliance(world, allianceId, news);
}

}  // namespace server
