#pragma once

#include "proto/Request.h"
#include "proto/requests/sync.pb.h"
#include "proto/sync.pb.h"

namespace msg {

// Full game-data sync after login, after a reconnection and on reload.
inline constexpr Request<SyncDataReq, SyncDateResp> REQUEST_SYNC_ID{4};
// Server time sync.
inline constexpr Request<SyncTimeReq, SyncTimeResp> REQUEST_SYNC_TIME{133};

}  // namespace msg
