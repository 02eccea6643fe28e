#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/kingdom.pb.h"

namespace msg {

// Grant a kingdom title.
inline constexpr Request<SetKingdomTitleReq, CommonResp> REQUEST_KINGDOM_SET_TITLE{69};
// Fetch the kingdom (headquarters) information.
inline constexpr Request<GetKingdomInfoReq, GetKingdomInfoResp> REQUEST_KINGDOM_ID{110};
// King imposes a tax on an alliance.
inline constexpr Request<ImposeAllianceTaxReq, ImposeAllianceTaxResp> REQUEST_IMPOSE_ALLIANCE_TAX{140};
// King sends a gift to a player.
inline constexpr Request<SendWonderGiftReq, CommonResp> REQUEST_GIFT_WONDER_FEAT_HERO{141};
// Change the kingdom announcement.
inline constexpr Request<ChangeWonderAnnouncementReq, CommonResp> REQUEST_CHANGE_WONDER_ANNOUNCEMENT{142};

}  // namespace msg
