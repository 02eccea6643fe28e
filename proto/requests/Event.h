#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/event.pb.h"

namespace msg {

// Fetch the current and the next event of each kind.
inline constexpr Request<CommonReq, GetEventListResp> REQUEST_EVENT_LIST{100, OnRepeat::duplicate};
// Fetch the points of the player and the alliance in the current event of a kind.
inline constexpr Request<GetEventReq, GetEventResp> REQUEST_EVENT{101};
// Fetch the best players and alliances in the last event of a kind.
inline constexpr Request<GetEventHistoryReq, GetEventHistoryResp> REQUEST_EVENT_HISTORY{102};

}  // namespace msg
