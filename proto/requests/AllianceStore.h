#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/alliance_store.pb.h"

namespace msg {

// Fetch the stock of the alliance shop.
inline constexpr Request<CommonReq, QueryAllianceShopResp> REQUEST_QUERY_ALLIANCE_SHOP{37};
// Fetch which members want which items of the alliance catalogue.
inline constexpr Request<CommonReq, QueryAllianceCatalogResp> REQUEST_QUERY_ALLIANCE_CATALOG{38};
// Buy an item from the alliance shop, as a member.
inline constexpr Request<BuyAllianceItemReq, BuyAllianceItemResp> REQUEST_ALLI_MEMBER_BUY_ITEM{39};
// Mark an item of the alliance catalogue as wanted, or remove the mark.
inline constexpr Request<StarAllianceItemReq, QueryAllianceCatalogResp> REQUEST_MARK_ITEM{40};
// Buy an item from the catalogue for the alliance shop, as an officer.
inline constexpr Request<BuyAllianceItemReq, BuyAllianceItemResp> REQUEST_ALLI_LEADER_BUY_ITEM{41};
// Fetch the alliance gifts.
inline constexpr Request<CommonReq, QueryAllianceGiftResp> REQUEST_QUERY_ALLI_GIFT{84};
// Open an alliance gift.
inline constexpr Request<OpenAllianceGiftReq, OpenAllianceGiftResp> REQUEST_OPEN_ALLI_GIFT{85};
// Remove opened or expired gifts from the list of alliance gifts.
inline constexpr Request<ClearAllianceGiftReq, ClearAllianceGiftResp> REQUEST_CLEAR_ALLI_GIFT{86};
// Buy an item for gold, as a gift to an alliance member.
inline constexpr Request<GiftAllianceMemberReq, CommonResp> REQUEST_ALLI_SEND_GIFT{130};

}  // namespace msg
