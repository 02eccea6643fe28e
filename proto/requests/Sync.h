#pragma once

#include "proto/Request.h"
#include "proto/requests/sync.pb.h"
#include "proto/sync.pb.h"

namespace msg {

// Fetch all data of the player's game, after the login, after a reconnection, and to reload it.
inline constexpr Request<SyncDataReq, SyncDateResp> REQUEST_SYNC_ID{4};
// Fetch the server's time, which is possible before the login.
inline constexpr Request<SyncTimeReq, SyncTimeResp> REQUEST_SYNC_TIME{133};

}  // namespace msg
