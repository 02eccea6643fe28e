#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/march.pb.h"

namespace msg {

// Send a march of any kind, such as an attack, a transport or a rally.
inline constexpr Request<DispatchTroopReq, MarchTroopResp> REQUEST_MATCH_ATTACK_ID{25};
// Call back a march or a camp. If it leads a rally, the rally is cancelled.
inline constexpr Request<RecallTroopReq, MarchTroopResp> REQUEST_MATCH_RECALL_ID{26};
// Fetch the reinforcements for the player's city or the headquarters.
inline constexpr Request<QueryReinforceReq, QueryReinforceResp> REQUEST_QUERY_REIINFORCE{64};
// Fetch how many troops may reinforce a target, and how many do.
inline constexpr Request<QueryReinforceCapacityReq, QueryReinforceCapacityResp> REQUEST_QUERY_REINFORCE_MAXNUM{70};
// Send reinforcements home, as their owner or their host.
inline constexpr Request<SendReinforceHomeReq, CommonResp> REQUEST_REINFORCE_END_BACK{71};
// Speed up a march with an item.
inline constexpr Request<SpeedUpMarchReq, SpeedUpMarchResp> REQUEST_MATCH_SPEEDUP_ID{91};
// Fetch a march that can be seen on the map.
inline constexpr Request<GetMarchSummaryInfoReq, GetMarchSummaryInfoResp> REQUEST_GET_MARCH_SUMMARY_INFO{122};

}  // namespace msg
