#pragma once

#include "proto/Request.h"

namespace msg {

// Fetch an alliance message board.
inline constexpr Request<class QueryAllianceCommentReq, class QueryAllianceCommentResp> REQUEST_QUERY_COMMENT{46};
// Post on an alliance message board.
inline constexpr Request<class AddAllianceCommentReq, class AddAllianceCommentResp> REQUEST_ADD_COMMENT{47};
// Delete a post of an alliance message board.
inline constexpr Request<class DeleteAllianceCommentReq, class CommonResp> REQUEST_DELETE_COMMENT{82};
// Post on a player's message board.
inline constexpr Request<class AddCommentReq, class AddCommentResp> REQUEST_ADD_USER_COMMENTS{127};
// Delete a post of a player's message board.
inline constexpr Request<class DeleteCommentReq, class CommonResponse> REQUEST_DEL_USER_COMMENTS{128};
// Fetch a player's message board.
inline constexpr Request<class GetCommentInfoReq, class GetCommentInfoResp> REQUEST_QUERY_USER_COMMENTS{129};

}  // namespace msg
