#pragma once

#include "proto/Request.h"
#include "proto/requests/chat.pb.h"

namespace msg {

// Block a player, whose mails the server then rejects.
inline constexpr Request<AddToBlackListReq, AddToBlackListResp> REQUEST_BLOCKLIST_ADD{104};
// Remove a player from the block list.
inline constexpr Request<RemoveFromBlackListReq, RemoveFromBlackListResp> REQUEST_BLOCKLIST_REMOVE{105};
// Fetch the block list.
inline constexpr Request<GetBlackListInfoReq, GetBlackListInfoResp> REQUEST_BLOCKLIST_GET{121};

}  // namespace msg
