#pragma once

#include "proto/Request.h"
#include "proto/requests/player.pb.h"

namespace msg {

// Look up players by id, name or alliance.
inline constexpr Request<QueryUserInfoReq, QueryUserInfoResp> REQUEST_QUERY_USERINFO{28};

}  // namespace msg
