#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/alliance_help.pb.h"

namespace msg {

// Ask the alliance for help with a running job.
inline constexpr Request<ApplyAllianceHelpReq, ApplyAllianceHelpResp> REQUEST_APPLY_ALLIANCE_HELP{44};
// Help with the timed jobs of alliance members.
inline constexpr Request<HelpAllianceReq, CommonResp> REQUEST_ALLIANCE_HELP_MEMBER{45};

}  // namespace msg
