// Ranks in an alliance, expulsion and leaving, and how its leadership changes or ends.
#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Alliance.h"
#include "rules/Constants.h"
#include "server/Handler.h"
#include "server/Membership.h"
#include "server/Profile.h"

namespace server::allianceRanks {

namespace {

using rules::Constant;

void tell(World& world, const Player& player, const msg::UserNotifyMessageResp& news) {
    world.push(idOf(player), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}

// Returns 0 if the officer may manage a member, or the reason why not. Officers cannot manage the leader or themselves.
int checkAuthority(const World& world, const Player& officer, int64_t memberId) {
    // The order decides which reason is given: lacking the rank comes before an unknown or foreign
    // member, and that before the leader or the officer themselves.
    if (int refused = checkOfficer(officer)) return refused;
    const Player* member = world.findPlayer(memberId);
    if (!member || !areAllies(officer, *member)) return notAMember;
    return member == &officer || rankOf(*member) == rules::RANK_LEADER ? notPermitted : 0;
}

// Officers can move any other member except the leader between recruit and vice leader, including
// fellow officers. Leadership changes hands only in transfer and endImpeachment, through
// makeLeader.
int adjust(World& world, Player& player, const msg::AdjustLevelReq& req, msg::CommonResp&) {
    if (int refused = checkAuthority(world, player, req.member_id())) return refused;
    if (req.level() < rules::RANK_RECRUIT || req.level() > rules::RANK_VICE_LEADER) return badRequest;
    Player& member = *world.editPlayer(req.member_id());
    setRank(world, member, req.level());
    msg::UserNotifyMessageResp news;
    news.set_new_alliance_lv(req.level());
    tell(world, member, news);
    sendMail(world, idOf(member), MailKind::rankChanged, {nameOf(player), req.level()});
    return done;
}

// Once leaveAlliance has run, the alliance can no longer be taken from the expelled member, so the
// notice and both mails take it from the officer, who is still in it.
int expel(World& world, Player& player, const msg::FireMemberReq& req, msg::CommonResp&) {
    if (int refused = checkAuthority(world, player, req.member_id())) return refused;
    Player& member = *world.editPlayer(req.member_id());
    leaveAlliance(world, member);
    msg::UserNotifyMessageResp news;
    news.set_kicked_alliance_id(allianceOf(player));
    tell(world, member, news);
    sendMail(world, idOf(member), MailKind::expelled, {fullNameOf(world, allianceOf(player))});
    mailAlliance(world, allianceOf(player), MailKind::memberExpelled, {nameOf(member)});
    return done;
}

int leave(World& world, Player& player, const msg::ExitAllianceReq&, msg::CommonResp&) {
    // Remembered before leaving, because both mails need the id when the player is already out.
    int64_t allianceId = allianceOf(player);
    if (!allianceId) return noAlliance;
    // A leader has to hand over the alliance or dissolve it, both through transfer, so that no
    // alliance is left without a leader.
    if (rankOf(player) == rules::RANK_LEADER) return notPermitted;
    leaveAlliance(world, player);
    sendMail(world, idOf(player), MailKind::allianceLeft, {fullNameOf(world, allianceId)});
    mailAlliance(world, allianceId, MailKind::memberLeft, {nameOf(player)});
    return done;
}

// The order matters. The mail goes out while the alliance still has members and a name, then each
// member leaves, and the record is erased last. The leader goes through leaveAlliance directly,
// past the refusal in leave, and gets no push.
int dismiss(World& world, Player& leader) {
    int64_t allianceId = allianceOf(leader);
    mailAlliance(world, allianceId, MailKind::allianceDissolved, {fullNameOf(world, allianceId), nameOf(leader)});
    msg::UserNotifyMessageResp news;
    news.set_alliance_dismiss(true);
    for (const Player* member : membersOf(world, allianceId)) {
        leaveAlliance(world, *world.editPlayer(idOf(*member)));
        if (member != &leader) tell(world, *member, news);
    }
    world.erase<state::Alliance>(allianceId);
    return done;
}

// One request serves two purposes: a receiver id of 0 dissolves the alliance, any other id names
// the new leader.
int transfer(World& world, Player& player, const msg::TransferAllianceReq& req, msg::CommonResp&) {
    if (!allianceOf(player)) return noAlliance;
    if (rankOf(player) != rules::RANK_LEADER) return notPermitted;
    // A missing id also reads as 0. Without this test, an incomplete request would dissolve the
    // alliance.
    if (!req.has_receiver_id()) return badRequest;
    if (req.receiver_id() == 0) return dismiss(world, player);
    if (int refused = checkAuthority(world, player, req.receiver_id())) return refused;
    makeLeader(world, *world.editPlayer(req.receiver_id()), rules::RANK_VICE_LEADER);
    return done;
}

// Any member may begin this, not only officers. It changes no rank yet: it records the start and
// sets the flag, and endImpeachment decides when the time is up.
int impeach(World& world, Player& player, const msg::CommonReq&, msg::CommonResp&) {
    const Player* leader = leaderOf(world, allianceOf(player));
    if (!leader) return noAlliance;
    if (leader == &player) return ownImpeachment;
    auto& alliance = world.edit<state::Alliance>(allianceOf(player));
    auto now = int64_t(world.now());
    // The previous impeach_time is still passed in after an impeachment has ended, since
    // endImpeachment clears only the flag.
    switch (rules::judgeImpeachment({now, player.game().user_info().user_alliance_info().join_alliance_time(),
                                     alliance.info().impeach_time(), lastSeen(*leader), world.isConnected(idOf(*leader))})) {
        case rules::Impeachment::joinedLately:
            return joinedLately;
        case rules::Impeachment::running:
            return impeachmentRuns;
        case rules::Impeachment::leaderActive:
            return leaderActive;
        case rules::Impeachment::possible:
            break;
    }
    alliance.mutable_info()->set_impeach_time(now);
    alliance.set_impeaching(true);
    mailAlliance(world, allianceOf(player), MailKind::impeachment, {nameOf(player), now});
    return done;
}

// Gives the time at which a running impeachment is due, or 0 if there is none. If landingTime were
// 500, one begun at 1000 would be due at 1500.
double impeachmentEnds(const state::Alliance& alliance) {
    return alliance.impeaching() ? double(alliance.info().impeach_time() + constant(Constant::landingTime)) : 0;
}

// Replaces a leader who has not played since the impeachment began by the active member who joined first.
void endImpeachment(World& world, int64_t allianceId) {
    auto& alliance = world.edit<state::Alliance>(allianceId);
    // Cleared before the outcome is known, so that impeachmentEnds gives 0 from now on whether or
    // not the leader is replaced.
    alliance.clear_impeaching();
    auto leader = leaderOf(world, allianceId);
    // Being seen at the very second of the start is enough to stay. For an impeachment begun at
    // 5000, a leader last seen at 5000 keeps the rank, one last seen at 4999 and not connected can
    // lose it.
    if (world.isConnected(idOf(*leader)) || lastSeen(*leader) >= alliance.info().impeach_time()) return;
    auto members = membersOf(world, allianceId);
    // Leaves only members who are connected or were seen within newPlayerTime, so that the lead
    // does not pass to someone who is away too.
    std::erase_if(members, [&](const Player* member) {
        return !world.isConnected(idOf(*member)) && world.now() - double(lastSeen(*member)) > constant(Constant::newPlayerTime);
    });
    // If nobody is left to choose from, the leader stays in place.
    if (const Player* heir = longestMember(members)) makeLeader(world, *world.editPlayer(idOf(*heir)), rules::RANK_RECRUIT);
}

const RecordTimer impeachment{impeachmentEnds, endImpeachment};
const Handler answers[] = {{msg::REQUEST_ADJUST_LEVEL, adjust},
                           {msg::REQUEST_FIRE_MEMBER, expel},
                           {msg::REQUEST_EXIT_ALLIANCE, leave},
                           {msg::REQUEST_TRANSFER_ALLIANCE, transfer},
                           {msg::REQUEST_IMPEACH_LEADER, impeach}};

}  // namespace

}  // namespace server::allianceRanks
