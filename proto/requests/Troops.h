#pragma once

#include "proto/Request.h"

namespace msg {

// Train troops.
inline constexpr Request<class TrainingTroopReq, class TrainingTroopResp> REQUEST_TRAINING_TROOP_ID{11};
// Build traps.
inline constexpr Request<class TrainingTrapReq, class TrainingTrapResp> REQUEST_TRAINING_TRAP_ID{13};
// Repair wounded units.
inline constexpr Request<class HospitalHealRequest, class HospitalHealResponse> REQUEST_HEALING_TROOP_ID{49};
// Dismiss troops.
inline constexpr Request<class DismissTroopReq, class CommonResp> REQUEST_DISMISS_TROOP{114};
// Dismiss traps.
inline constexpr Request<class DismissTrapReq, class CommonResp> REQUEST_DISMISS_TRAP{115};
// Dismiss wounded units.
inline constexpr Request<class HospitalDestroyTroopRequest, class CommonResp> REQUEST_DISMISS_WOUND{119};

}  // namespace msg
