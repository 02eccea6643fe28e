#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/alliance_store.pb.h"

namespace msg {

// Fetch the alliance shop.
inline constexpr Request<CommonReq, QueryAllianceShopResp> REQUEST_QUERY_ALLIANCE_SHOP{37};
// Fetch the alliance catalogue.
inline constexpr Request<CommonReq, QueryAllianceCatalogResp> REQUEST_QUERY_ALLIANCE_CATALOG{38};
// Member buys an item from the alliance shop.
inline constexpr Request<BuyAllianceItemReq, BuyAllianceItemResp> REQUEST_ALLI_MEMBER_BUY_ITEM{39};
// Star an item of the alliance catalogue.
inline constexpr Request<StarAllianceItemReq, QueryAllianceCatalogResp> REQUEST_MARK_ITEM{40};
// Leader buys an item from the catalogue into the alliance shop.
inline constexpr Request<BuyAllianceItemReq, BuyAllianceItemResp> REQUEST_ALLI_LEADER_BUY_ITEM{41};
// Fetch the alliance gifts.
inline constexpr Request<CommonReq, QueryAllianceGiftResp> REQUEST_QUERY_ALLI_GIFT{84};
// Open an alliance gift.
inline constexpr Request<OpenAllianceGiftReq, OpenAllianceGiftResp> REQUEST_OPEN_ALLI_GIFT{85};
// Clear the alliance gift list.
inline constexpr Request<ClearAllianceGiftReq, ClearAllianceGiftResp> REQUEST_CLEAR_ALLI_GIFT{86};
// Send a gift to an alliance member.
inline constexpr Request<GiftAllianceMemberReq, CommonResp> REQUEST_ALLI_SEND_GIFT{130};

}  // namespace msg
