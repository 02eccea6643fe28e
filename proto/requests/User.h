#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/user.pb.h"

namespace msg {

// Store the current step of the tutorial.
inline constexpr Request<SetFreshStateReq, CommonResp> REQUEST_SYNC_FRESHSTATE{93};
// Store that the player has seen the part of the tutorial about research.
inline constexpr Request<SetFreshMaskReq, CommonResp> REQUEST_SYNC_FRESHMASK{113};

}  // namespace msg
