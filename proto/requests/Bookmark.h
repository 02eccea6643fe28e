#pragma once

#include "proto/Request.h"
#include "proto/requests/bookmark.pb.h"

namespace msg {

// Add a bookmark. Each tile can have only one.
inline constexpr Request<AddMarkReq, AddMarkResp> REQUEST_ADD_MARK{106};
// Delete a bookmark.
inline constexpr Request<DelMarkReq, DelMarkResp> REQUEST_DEL_MARK{107};
// Fetch the bookmarks, those of friends apart from those of enemies.
inline constexpr Request<GetMarkListReq, GetMarkListResp> REQUEST_MARK_LIST{108};
// Change the name and the kind of a bookmark.
inline constexpr Request<UpdateMarkReq, UpdateMarkResp> REQUEST_EDIT_MARK{109};

}  // namespace msg
