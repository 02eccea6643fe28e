#pragma once

#include "proto/Request.h"

namespace msg {

// Fetch players' information.
inline constexpr Request<class QueryUserInfoReq, class QueryUserInfoResp> REQUEST_QUERY_USERINFO{28};

}  // namespace msg
