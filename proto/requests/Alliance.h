#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/alliance.pb.h"

namespace msg {

// Found an alliance, which is open at first.
inline constexpr Request<CreateAllianceReq, CreateAllianceResp> REQUEST_CREATE_ALLIANCE{16};
// Invite a player into the alliance, as an officer.
inline constexpr Request<InviteJoinReq, InviteJoinResp> REQUEST_INVITE_MEMBER_JOIN{17};
// Apply to join an alliance. If it is open, the player joins at once.
inline constexpr Request<ApplyJoinReq, ApplyJoinResp> REQUEST_APPLY_JOIN_ALLI{18, OnRepeat::duplicateIfEqual};
// Look up alliances by id, name or tag, or list them.
inline constexpr Request<QueryAllianceReq, QueryAllianceResp> REQUEST_QUERY_ALLIANCE{19};
// Accept or decline an alliance invitation.
inline constexpr Request<AcceptInviteReq, AcceptInviteResp> REQUEST_MEMBER_ACCEPT_INVITE{21};
// Accept or refuse a player who has applied to join, as an officer.
inline constexpr Request<AcceptApplyReq, AcceptApplyResp> REQUEST_MEMBER_ACCEPT_APPLY{22};
// Fetch the received alliance invitations.
inline constexpr Request<QueryInviteReq, QueryInviteResp> REQUEST_QUERY_ALLI_INVITE{23};
// Fetch the pending applications to join, as an officer.
inline constexpr Request<QueryApplyJoinReq, QueryApplyJoinResp> REQUEST_QUERY_APPLY_JOIN{24};
// Fetch the members, statistics and ranks of an alliance.
inline constexpr Request<QueryAllianceStatusReq, QueryAllianceStatusResp> REQUEST_QUERY_ALLI_STATS{30};
// Change an alliance member's rank, as an officer.
inline constexpr Request<AdjustLevelReq, CommonResp> REQUEST_ADJUST_LEVEL{31};
// Expel an alliance member, as an officer.
inline constexpr Request<FireMemberReq, CommonResp> REQUEST_FIRE_MEMBER{32};
// Hand the alliance over to a member, or dissolve it (receiver 0).
inline constexpr Request<TransferAllianceReq, CommonResp> REQUEST_TRANSFER_ALLIANCE{33, OnRepeat::duplicate};
// Change the alliance's description, or open or close it, as an officer. Change its name and logo for an item, as the leader.
inline constexpr Request<ChangeAllianceConfigReq, CommonResp> REQUEST_CHANGE_ALLI_INFO{34};
// Leave the alliance. Its leader cannot do so.
inline constexpr Request<ExitAllianceReq, CommonResp> REQUEST_EXIT_ALLIANCE{36};
// Change the alliance announcement, as an officer.
inline constexpr Request<ChangeAllianceAnnouncementReq, CommonResp> REQUEST_CHANGE_ALLIANCE_ANNOUNCEMENT{125};
// Impeach an inactive leader, who is replaced unless they play within `landingTime`.
inline constexpr Request<CommonReq, CommonResp> REQUEST_IMPEACH_LEADER{139};

}  // namespace msg
