#pragma once

#include "proto/Request.h"

namespace msg {

// Build or upgrade a building.
inline constexpr Request<class UpgradeBuildingReq, class UpgradeBuildingResp> REQUEST_UPGRADE_BUILDING_ID{5};
// Speed up a timed job with items.
inline constexpr Request<class SpeedUpBuildingReq, class SpeedUpBuildingResp> REQUEST_SPEEDUP_BUILDING_ID{6};
// Cancel a timed job (construction, repair, troop training, trap building, crafting).
inline constexpr Request<class CancelBuildingReq, class CancelBuildingResp> REQUEST_CANCEL_BUILDING_ID{7};
// Collect the gold mine's gold.
inline constexpr Request<class GetGoldFromBuildReq, class GetGoldFromBuildResp> REQUEST_GET_GOLD_FROM_BUILD{149};

}  // namespace msg
