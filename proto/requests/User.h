#pragma once

#include "proto/Request.h"

namespace msg {

// Store the tutorial step.
inline constexpr Request<class SetFreshStateReq, class CommonResp> REQUEST_SYNC_FRESHSTATE{93};
// Store the tutorial mask.
inline constexpr Request<class SetFreshMaskReq, class CommonResp> REQUEST_SYNC_FRESHMASK{113};

}  // namespace msg
