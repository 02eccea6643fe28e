#pragma once

#include "proto/Request.h"
#include "proto/requests/item.pb.h"

namespace msg {

// Buy an item, or use items. If the player has none, the item to use is bought first.
inline constexpr Request<BuyUseItemReq, BuyUseItemResp> REQUEST_ITEM_BUY_AND_USE{27, OnRepeat::duplicateIfEqual};

}  // namespace msg
