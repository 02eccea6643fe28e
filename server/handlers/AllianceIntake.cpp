// The two ways into an alliance that is not open: application and invitation.
#include "proto/requests/Alliance.h"
#include "server/Handler.h"
#include "server/Membership.h"

namespace server::allianceIntake {

namespace {

// The flag is read after the attempt, so it tells the outcome: false if the player is now in an
// alliance, true if still without one, which includes a refused application.
int apply(World& world, Player& player, const msg::ApplyJoinReq& req, msg::ApplyJoinResp& resp) {
    int result = applyToAlliance(world, player, req.alliance_id());
    resp.set_apply(!allianceOf(player));
    return result;
}

int listApplications(World& world, Player& player, const msg::QueryApplyJoinReq&, msg::QueryApplyJoinResp& resp) {
    // This check must stay first, as the next line uses the officer's alliance without testing for
    // null.
    if (int refused = checkOfficer(player)) return refused;
    for (int64_t id : world.find<state::Alliance>(allianceOf(player))->applicants())
        *resp.add_applies() = applicationOf(*world.findPlayer(id));
    return done;
}

int answerApplication(World& world, Player& player, const msg::AcceptApplyReq& req, msg::AcceptApplyResp&) {
    if (int refused = checkOfficer(player)) return refused;
    int64_t allianceId = allianceOf(player);
    // The application may be gone by the time an officer answers, for instance because another
    // officer was quicker. The answer then changes nothing and allianceChanged is returned.
    if (!holds(world.find<state::Alliance>(allianceId)->applicants(), req.user_id())) return allianceChanged;
    // On acceptance the result of joinAlliance is the answer, so the officer learns if the
    // applicant could not join. The mail below goes out only on refusal.
    if (req.accept()) return joinAlliance(world, *world.editPlayer(req.user_id()), allianceId, idOf(player));
    dropApplication(world, allianceId, req.user_id(), idOf(player));
    sendMail(world, req.user_id(), MailKind::applicationRefused, {fullNameOf(world, allianceId)});
    return done;
}

int invite(World& world, Player& player, const msg::InviteJoinReq& req, msg::InviteJoinResp&) {
    return inviteToAlliance(world, player, req.accepter_id());
}

// Invitations are kept with the alliances, not with the player, so finding them means going
// through every alliance. This runs at each sync as well as for the list, so its cost matters.
std::vector<int64_t> invitationsOf(const World& world, const Player& player) {
    std::vector<int64_t> ids;
    for (auto [id, alliance] : world.each<state::Alliance>())
        if (holds(alliance->invited(), idOf(player))) ids.push_back(id);
    return ids;
}

int listInvitations(World& world, Player& player, const msg::QueryInviteReq&, msg::QueryInviteResp& resp) {
    for (int64_t id : invitationsOf(world, player)) {
        auto alliance = allianceInfo(world, id);
        auto& invitation = *resp.add_invites();
        invitation.set_alliance_id(id);
        invitation.set_alliance_name(alliance.name());
        invitation.set_alliance_abbr(alliance.abbr());
        invitation.set_leader_name(alliance.leader_name());
        invitation.set_member_num(alliance.member_num());
        invitation.set_power(alliance.power());
        invitation.set_language(alliance.language());
        invitation.set_icon_bg(alliance.icon_bg());
        invitation.set_icon_fg(alliance.icon_fg());
    }
    return done;
}

// Only an alliance that still lists the player as invited can be answered.
int answerInvitation(World& world, Player& player, const msg::AcceptInviteReq& req, msg::AcceptInviteResp&) {
    const auto alliance = world.find<state::Alliance>(req.alliance_id());
    if (!alliance || !holds(alliance->invited(), idOf(player))) return allianceChanged;
    // The invitation is used up before the answer is looked at. It is gone after a refusal, and
    // also if joinAlliance then turns the player down, who needs a new one to try again.
    drop(*world.edit<state::Alliance>(req.alliance_id()).mutable_invited(), idOf(player));
    return req.accept() ? joinAlliance(world, player, req.alliance_id()) : done;
}

const Handler answers[] = {{msg::REQUEST_APPLY_JOIN_ALLI, apply},
                           {msg::REQUEST_QUERY_APPLY_JOIN, listApplications},
                           {msg::REQUEST_MEMBER_ACCEPT_APPLY, answerApplication},
                           {msg::REQUEST_INVITE_MEMBER_JOIN, invite},
                           {msg::REQUEST_QUERY_ALLI_INVITE, listInvitations},
                           {msg::REQUEST_MEMBER_ACCEPT_INVITE, answerInvitation}};

const OnSync waiting{[](World& world, Player& player, msg::SyncDateResp& resp) {
    // Set for every player, with or without an alliance. The number of applications below is for
    // officers only.
    resp.set_invite_num(int(invitationsOf(world, player).size()));
    if (!isOfficer(player)) return;
    auto& affairs = *resp.mutable_alliance_data();
    // Adds to the count already in the response, so other contributions to apply_num are kept.
    if (auto alliance = world.find<state::Alliance>(allianceOf(player)))
        affairs.set_apply_num(affairs.apply_num() + alliance->applicants_size());
}};

}  // namespace

}  // namespace server::allianceIntake
