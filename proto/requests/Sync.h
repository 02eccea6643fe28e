#pragma once

#include "proto/Request.h"

namespace msg {

// Full game-data sync after login, after a reconnection and on reload.
inline constexpr Request<class SyncDataReq, class SyncDateResp> REQUEST_SYNC_ID{4};
// Server time sync.
inline constexpr Request<class SyncTimeReq, class SyncTimeResp> REQUEST_SYNC_TIME{133};

}  // namespace msg
