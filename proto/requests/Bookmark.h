#pragma once

#include "proto/Request.h"

namespace msg {

// Add a bookmark.
inline constexpr Request<class AddMarkReq, class AddMarkResp> REQUEST_ADD_MARK{106};
// Delete a bookmark.
inline constexpr Request<class DelMarkReq, class DelMarkResp> REQUEST_DEL_MARK{107};
// Fetch the bookmarks.
inline constexpr Request<class GetMarkListReq, class GetMarkListResp> REQUEST_MARK_LIST{108};
// Edit a bookmark.
inline constexpr Request<class UpdateMarkReq, class UpdateMarkResp> REQUEST_EDIT_MARK{109};

}  // namespace msg
