#pragma once

#include "proto/Request.h"

namespace msg {

// Found an alliance.
inline constexpr Request<class CreateAllianceReq, class CreateAllianceResp> REQUEST_CREATE_ALLIANCE{16};
// Invite a player into the own alliance.
inline constexpr Request<class InviteJoinReq, class InviteJoinResp> REQUEST_INVITE_MEMBER_JOIN{17};
// Apply to join an alliance (or join at once).
inline constexpr Request<class ApplyJoinReq, class ApplyJoinResp> REQUEST_APPLY_JOIN_ALLI{18};
// Query alliances.
inline constexpr Request<class QueryAllianceReq, class QueryAllianceResp> REQUEST_QUERY_ALLIANCE{19};
// Accept an alliance invitation.
inline constexpr Request<class AcceptInviteReq, class AcceptInviteResp> REQUEST_MEMBER_ACCEPT_INVITE{21};
// Answer a join application.
inline constexpr Request<class AcceptApplyReq, class AcceptApplyResp> REQUEST_MEMBER_ACCEPT_APPLY{22};
// Fetch the received alliance invitations.
inline constexpr Request<class QueryInviteReq, class QueryInviteResp> REQUEST_QUERY_ALLI_INVITE{23};
// Fetch the pending join applications.
inline constexpr Request<class QueryApplyJoinReq, class QueryApplyJoinResp> REQUEST_QUERY_APPLY_JOIN{24};
// Fetch alliance statistics.
inline constexpr Request<class QueryAllianceStatusReq, class QueryAllianceStatusResp> REQUEST_QUERY_ALLI_STATS{30};
// Change an alliance member's rank.
inline constexpr Request<class AdjustLevelReq, class CommonResp> REQUEST_ADJUST_LEVEL{31};
// Expel an alliance member.
inline constexpr Request<class FireMemberReq, class CommonResp> REQUEST_FIRE_MEMBER{32};
// Dismiss the alliance (receiver 0) or hand it over to a member.
inline constexpr Request<class TransferAllianceReq, class CommonResp> REQUEST_DISMISS_ALLI{33};
// Change alliance settings.
inline constexpr Request<class ChangeAllianceConfigReq, class CommonResp> REQUEST_CHANGE_ALLI_INFO{34};
// Leave the alliance.
inline constexpr Request<class ExitAllianceReq, class CommonResp> REQUEST_EXIT_ALLIANCE{36};
// Change the alliance announcement.
inline constexpr Request<class ChangeAllianceAnnouncementReq, class CommonResp> REQUEST_CHANGE_ALLIANCE_ANNOUNCEMENT{125};
// Impeach the alliance leader.
inline constexpr Request<class CommonReq, class CommonResp> REQUEST_IMPEACH_LEADER{139};

}  // namespace msg
