#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/troops.pb.h"

namespace msg {

// Pay for a batch of troops and start their training.
inline constexpr Request<TrainingTroopReq, TrainingTroopResp> REQUEST_TRAINING_TROOP_ID{11, OnRepeat::refused};
// Pay for a batch of traps and start to build them.
inline constexpr Request<TrainingTrapReq, TrainingTrapResp> REQUEST_TRAINING_TRAP_ID{13, OnRepeat::refused};
// Repair damaged units, at once if the player pays gold for the time.
inline constexpr Request<HospitalHealRequest, HospitalHealResponse> REQUEST_HEALING_TROOP_ID{49, OnRepeat::refused};
// Dismiss troops, without a refund.
inline constexpr Request<DismissTroopReq, CommonResp> REQUEST_DISMISS_TROOP{114};
// Dismiss traps, without a refund.
inline constexpr Request<DismissTrapReq, CommonResp> REQUEST_DISMISS_TRAP{115};
// Dismiss damaged units, without a refund.
inline constexpr Request<HospitalDestroyTroopRequest, CommonResp> REQUEST_DISMISS_WOUND{119};

}  // namespace msg
