#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/prison.pb.h"

namespace msg {

// Fetch the prisoners of any player.
inline constexpr Request<getPrisonListRequest, getPrisonListResponse> REQUEST_PRISON_GET_LIST{59};
// Execute a prisoner, which extends the blessing if the player has a monument.
inline constexpr Request<BeheadHeroRequest, CommonResponse> REQUEST_COMMANDER_EXCUTE{60};
// Release a prisoner, who then travels home.
inline constexpr Request<ReleaseHeroRequest, CommonResponse> REQUEST_PRISON_RELEASE{61};
// Fetch the commanders whom the player has executed, for the monument.
inline constexpr Request<CommonRequest, getMemorialInfo> REQUEST_ALTAR_EXECUTE_LIST{62};

}  // namespace msg
