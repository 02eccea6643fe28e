#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/event.pb.h"

namespace msg {

// Fetch the event list.
inline constexpr Request<CommonReq, GetEventListResp> REQUEST_EVENT_LIST{100, OnRepeat::duplicate};
// Fetch one event.
inline constexpr Request<GetEventReq, GetEventResp> REQUEST_EVENT{101};
// Fetch an event's history.
inline constexpr Request<GetEventHistoryReq, GetEventHistoryResp> REQUEST_EVENT_HISTORY{102};

}  // namespace msg
