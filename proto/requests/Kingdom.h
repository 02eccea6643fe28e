#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/kingdom.pb.h"

namespace msg {

// Grant a kingdom title, as king.
inline constexpr Request<SetKingdomTitleReq, CommonResp> REQUEST_KINGDOM_SET_TITLE{69};
// Fetch the state of a kingdom's headquarters, its king and its titles.
inline constexpr Request<GetKingdomInfoReq, GetKingdomInfoResp> REQUEST_KINGDOM_ID{110};
// Tax the members of an alliance, as king during a truce.
inline constexpr Request<ImposeAllianceTaxReq, ImposeAllianceTaxResp> REQUEST_IMPOSE_ALLIANCE_TAX{140};
// Give a player one of the few merit packs, as king during a truce.
inline constexpr Request<SendWonderGiftReq, CommonResp> REQUEST_GIFT_WONDER_FEAT_HERO{141};
// Change the kingdom announcement, as king during a truce.
inline constexpr Request<ChangeWonderAnnouncementReq, CommonResp> REQUEST_CHANGE_WONDER_ANNOUNCEMENT{142};

}  // namespace msg
