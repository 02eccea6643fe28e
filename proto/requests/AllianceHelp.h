#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/alliance_help.pb.h"

namespace msg {

// Ask the alliance to help with a job.
inline constexpr Request<ApplyAllianceHelpReq, ApplyAllianceHelpResp> REQUEST_APPLY_ALLIANCE_HELP{44};
// Help alliance members' timed jobs.
inline constexpr Request<HelpAllianceReq, CommonResp> REQUEST_ALLIANCE_HELP_MEMBER{45};

}  // namespace msg
