#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/prison.pb.h"

namespace msg {

// Fetch the player's prisoners.
inline constexpr Request<getPrisonListRequest, getPrisonListResponse> REQUEST_PRISON_GET_LIST{59};
// Execute a captured commander.
inline constexpr Request<BeheadHeroRequest, CommonResponse> REQUEST_COMMANDER_EXCUTE{60};
// Release a captured commander.
inline constexpr Request<ReleaseHeroRequest, CommonResponse> REQUEST_PRISON_RELEASE{61};
// Fetch the monument's list of executed commanders.
inline constexpr Request<CommonRequest, getMemorialInfo> REQUEST_ALTAR_EXECUTE_LIST{62};

}  // namespace msg
