#pragma once

#include "proto/Request.h"

namespace msg {

// Add a player to the block list.
inline constexpr Request<class AddToBlackListReq, class AddToBlackListResp> REQUEST_BLOCKLIST_ADD{104};
// Remove a player from the block list.
inline constexpr Request<class RemoveFromBlackListReq, class RemoveFromBlackListResp> REQUEST_BLOCKLIST_REMOVE{105};
// Fetch the block list.
inline constexpr Request<class GetBlackListInfoReq, class GetBlackListInfoResp> REQUEST_BLOCKLIST_GET{121};

}  // namespace msg
