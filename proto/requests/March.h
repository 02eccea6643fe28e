#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/march.pb.h"

namespace msg {

// Dispatch a march.
inline constexpr Request<DispatchTroopReq, MarchTroopResp> REQUEST_MATCH_ATTACK_ID{25};
// Recall a march.
inline constexpr Request<RecallTroopReq, MarchTroopResp> REQUEST_MATCH_RECALL_ID{26};
// Fetch the reinforcements in the player's city or at the headquarters.
inline constexpr Request<QueryReinforceReq, QueryReinforceResp> REQUEST_QUERY_REIINFORCE{64};
// Fetch the reinforcement capacity of a target.
inline constexpr Request<QueryReinforceCapacityReq, QueryReinforceCapacityResp> REQUEST_QUERY_REINFORCE_MAXNUM{70};
// Send reinforcements home.
inline constexpr Request<SendReinforceHomeReq, CommonResp> REQUEST_REINFORCE_END_BACK{71};
// Speed up a march with an item.
inline constexpr Request<SpeedUpMarchReq, SpeedUpMarchResp> REQUEST_MATCH_SPEEDUP_ID{91};
// Fetch one march.
inline constexpr Request<GetMarchSummaryInfoReq, GetMarchSummaryInfoResp> REQUEST_GET_MARCH_SUMMARY_INFO{122};

}  // namespace msg
