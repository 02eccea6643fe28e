#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/comment.pb.h"

namespace msg {

// Fetch the message board of any alliance.
inline constexpr Request<QueryAllianceCommentReq, QueryAllianceCommentResp> REQUEST_QUERY_COMMENT{46};
// Post on the message board of any alliance.
inline constexpr Request<AddAllianceCommentReq, AddAllianceCommentResp> REQUEST_ADD_COMMENT{47};
// Delete a post on the own alliance's message board, as an officer.
inline constexpr Request<DeleteAllianceCommentReq, CommonResp> REQUEST_DELETE_COMMENT{82};
// Post on the message board of any player.
inline constexpr Request<AddCommentReq, AddCommentResp> REQUEST_ADD_USER_COMMENTS{127};
// Delete a post on the player's own message board.
inline constexpr Request<DeleteCommentReq, CommonResponse> REQUEST_DEL_USER_COMMENTS{128};
// Fetch the message board of any player.
inline constexpr Request<GetCommentInfoReq, GetCommentInfoResp> REQUEST_QUERY_USER_COMMENTS{129};

}  // namespace msg
