#pragma once

#include "proto/Request.h"

namespace msg {

// Fetch the alliance shop.
inline constexpr Request<class CommonReq, class QueryAllianceShopResp> REQUEST_QUERY_ALLIANCE_SHOP{37};
// Fetch the alliance catalogue.
inline constexpr Request<class CommonReq, class QueryAllianceCatalogResp> REQUEST_QUERY_ALLIANCE_CATALOG{38};
// Member buys an item from the alliance shop.
inline constexpr Request<class BuyAllianceItemReq, class BuyAllianceItemResp> REQUEST_ALLI_MEMBER_BUY_ITEM{39};
// Star an item of the alliance catalogue.
inline constexpr Request<class StarAllianceItemReq, class QueryAllianceCatalogResp> REQUEST_MARK_ITEM{40};
// Leader buys an item from the catalogue into the alliance shop.
inline constexpr Request<class BuyAllianceItemReq, class BuyAllianceItemResp> REQUEST_ALLI_LEADER_BUY_ITEM{41};
// Fetch the alliance gifts.
inline constexpr Request<class CommonReq, class QueryAllianceGiftResp> REQUEST_QUERY_ALLI_GIFT{84};
// Open an alliance gift.
inline constexpr Request<class OpenAllianceGiftReq, class OpenAllianceGiftResp> REQUEST_OPEN_ALLI_GIFT{85};
// Clear the alliance gift list.
inline constexpr Request<class ClearAllianceGiftReq, class ClearAllianceGiftResp> REQUEST_CLEAR_ALLI_GIFT{86};
// Send a gift to an alliance member.
inline constexpr Request<class GiftAllianceMemberReq, class CommonResp> REQUEST_ALLI_SEND_GIFT{130};

}  // namespace msg
