#pragma once

#include "proto/Request.h"

namespace msg {

// Dispatch a march.
inline constexpr Request<class DispatchTroopReq, class MarchTroopResp> REQUEST_MATCH_ATTACK_ID{25};
// Recall a march.
inline constexpr Request<class RecallTroopReq, class MarchTroopResp> REQUEST_MATCH_RECALL_ID{26};
// Fetch reinforcements.
inline constexpr Request<class QueryReinforceReq, class QueryReinforceResp> REQUEST_QUERY_REIINFORCE{64};
// Fetch the reinforcement capacity of a target.
inline constexpr Request<class QueryReinforceCapacityReq, class QueryReinforceCapacityResp> REQUEST_QUERY_REINFORCE_MAXNUM{70};
// Send reinforcements home.
inline constexpr Request<class SendReinforceHomeReq, class CommonResp> REQUEST_REINFORCE_END_BACK{71};
// Speed up a march with items.
inline constexpr Request<class SpeedUpMarchReq, class SpeedUpMarchResp> REQUEST_MATCH_SPEEDUP_ID{91};
// Fetch the summary of the player's marches.
inline constexpr Request<class GetMarchSummaryInfoReq, class GetMarchSummaryInfoResp> REQUEST_GET_MARCH_SUMMARY_INFO{122};

}  // namespace msg
