#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/comment.pb.h"

namespace msg {

// Fetch an alliance message board.
inline constexpr Request<QueryAllianceCommentReq, QueryAllianceCommentResp> REQUEST_QUERY_COMMENT{46};
// Post on an alliance message board.
inline constexpr Request<AddAllianceCommentReq, AddAllianceCommentResp> REQUEST_ADD_COMMENT{47};
// Delete a post of an alliance message board.
inline constexpr Request<DeleteAllianceCommentReq, CommonResp> REQUEST_DELETE_COMMENT{82};
// Post on a player's message board.
inline constexpr Request<AddCommentReq, AddCommentResp> REQUEST_ADD_USER_COMMENTS{127};
// Delete a post of a player's message board.
inline constexpr Request<DeleteCommentReq, CommonResponse> REQUEST_DEL_USER_COMMENTS{128};
// Fetch a player's message board.
inline constexpr Request<GetCommentInfoReq, GetCommentInfoResp> REQUEST_QUERY_USER_COMMENTS{129};

}  // namespace msg
