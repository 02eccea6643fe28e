#pragma once

#include "proto/Request.h"
#include "proto/requests/player.pb.h"

namespace msg {

// Fetch players' information.
inline constexpr Request<QueryUserInfoReq, QueryUserInfoResp> REQUEST_QUERY_USERINFO{28};

}  // namespace msg
