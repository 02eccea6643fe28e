#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/profile.pb.h"

namespace msg {

// Rename the player, the commander or the city, for an item.
inline constexpr Request<RenameCityReq, RenameCityResp> REQUEST_CITY_RENAME{15};
// Fetch the statistics and ranks of a player.
inline constexpr Request<QueryUserStatusReq, QueryUserStatusResp> REQUEST_QUERY_USER_STATUS{29};
// Fetch the first place of every leaderboard for players, or for alliances.
inline constexpr Request<QueryLeaderBoardSummaryReq, QueryLeaderBoardSummaryResp> REQUEST_LEADER_BOARD_SUMMARY{94};
// Fetch the first places of a leaderboard, and the rank of the player or their alliance.
inline constexpr Request<QueryLeaderBoardReq, QueryLeaderBoardResp> REQUEST_LEADER_BOARD{95};
// Check that a name is valid and free.
inline constexpr Request<QueryNameValidReq, CommonResp> REQUEST_QUERY_NAME_VALID{120};
// Change the text in the player's profile.
inline constexpr Request<ChangeUserAnnouncementReq, CommonResp> REQUEST_CHANGE_USER_ANNOUNCEMENT{124};
// Change the player's portrait, for an item.
inline constexpr Request<ChangeUserIconReq, CommonResponse> REQUEST_CHANGE_USERICON{131};

}  // namespace msg
