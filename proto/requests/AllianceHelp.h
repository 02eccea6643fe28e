#pragma once

#include "proto/Request.h"

namespace msg {

// Ask the alliance to help with a job.
inline constexpr Request<class ApplyAllianceHelpReq, class ApplyAllianceHelpResp> REQUEST_APPLY_ALLIANCE_HELP{44};
// Help alliance members' timed jobs.
inline constexpr Request<class HelpAllianceReq, class CommonResp> REQUEST_ALLIANCE_HELP_MEMBER{45};

}  // namespace msg
