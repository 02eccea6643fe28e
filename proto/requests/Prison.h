#pragma once

#include "proto/Request.h"

namespace msg {

// Fetch the prisoners.
inline constexpr Request<class getPrisonListRequest, class getPrisonListResponse> REQUEST_PRISON_GET_LIST{59};
// Execute a captured commander.
inline constexpr Request<class BeheadHeroRequest, class CommonResponse> REQUEST_COMMANDER_EXCUTE{60};
// Release a prisoner.
inline constexpr Request<class ReleaseHeroRequest, class CommonResponse> REQUEST_PRISON_RELEASE{61};
// Fetch the monument's list of executed commanders.
inline constexpr Request<class CommonRequest, class getMemorialInfo> REQUEST_ALTAR_EXECUTE_LIST{62};

}  // namespace msg
