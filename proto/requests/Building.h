#pragma once

#include "proto/Request.h"
#include "proto/requests/building.pb.h"

namespace msg {

// Build, upgrade or demolish a building.
inline constexpr Request<UpgradeBuildingReq, UpgradeBuildingResp> REQUEST_UPGRADE_BUILDING_ID{5, OnRepeat::refused};
// Speed up a timed job with an item, or finish it for gold or for free.
inline constexpr Request<SpeedUpBuildingReq, SpeedUpBuildingResp> REQUEST_SPEEDUP_BUILDING_ID{6};
// Cancel a timed job other than a quest. A part of its cost is refunded.
inline constexpr Request<CancelBuildingReq, CancelBuildingResp> REQUEST_CANCEL_BUILDING_ID{7};
// Collect the gold mine's gold, once a day.
inline constexpr Request<GetGoldFromBuildReq, GetGoldFromBuildResp> REQUEST_GET_GOLD_FROM_BUILD{149};

}  // namespace msg
