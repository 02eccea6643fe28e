#pragma once

#include "proto/Request.h"

namespace msg {

// Fetch the event list.
inline constexpr Request<class CommonReq, class GetEventListResp> REQUEST_EVENT_LIST{100};
// Fetch one event.
inline constexpr Request<class GetEventReq, class GetEventResp> REQUEST_EVENT{101};
// Fetch an event's history.
inline constexpr Request<class GetEventHistoryReq, class GetEventHistoryResp> REQUEST_EVENT_HISTORY{102};

}  // namespace msg
