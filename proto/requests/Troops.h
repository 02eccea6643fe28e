#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/troops.pb.h"

namespace msg {

// Train troops.
inline constexpr Request<TrainingTroopReq, TrainingTroopResp> REQUEST_TRAINING_TROOP_ID{11, OnRepeat::refused};
// Build traps.
inline constexpr Request<TrainingTrapReq, TrainingTrapResp> REQUEST_TRAINING_TRAP_ID{13, OnRepeat::refused};
// Repair damaged units.
inline constexpr Request<HospitalHealRequest, HospitalHealResponse> REQUEST_HEALING_TROOP_ID{49, OnRepeat::refused};
// Dismiss troops.
inline constexpr Request<DismissTroopReq, CommonResp> REQUEST_DISMISS_TROOP{114};
// Dismiss traps.
inline constexpr Request<DismissTrapReq, CommonResp> REQUEST_DISMISS_TRAP{115};
// Dismiss damaged units.
inline constexpr Request<HospitalDestroyTroopRequest, CommonResp> REQUEST_DISMISS_WOUND{119};

}  // namespace msg
