#pragma once

#include "proto/Request.h"

namespace msg {

// Rename the city.
inline constexpr Request<class RenameCityReq, class RenameCityResp> REQUEST_CITY_RENAME{15};
// Fetch a player's status.
inline constexpr Request<class QueryUserStatusReq, class QueryUserStatusResp> REQUEST_QUERY_USER_STATUS{29};
// Fetch the leaderboard summary.
inline constexpr Request<class QueryLeaderBoardSummaryReq, class QueryLeaderBoardSummaryResp> REQUEST_LEADER_BOARD_SUMMARY{94};
// Fetch one leaderboard.
inline constexpr Request<class QueryLeaderBoardReq, class QueryLeaderBoardResp> REQUEST_LEADER_BOARD{95};
// Check that a name is valid and free.
inline constexpr Request<class QueryNameValidReq, class CommonResp> REQUEST_QUERY_NAME_VALID{120};
// Change the player's profile announcement.
inline constexpr Request<class ChangeUserAnnouncementReq, class CommonResp> REQUEST_CHANGE_USER_ANNOUNCEMENT{124};
// Change the player's portrait.
inline constexpr Request<class ChangeUserIconReq, class CommonResponse> REQUEST_CHANGE_USERICON{131};

}  // namespace msg
