#pragma once

#include "proto/Request.h"
#include "proto/requests/item.pb.h"

namespace msg {

// Buy an item, or use items. A single one is bought first if the player has none.
inline constexpr Request<BuyUseItemReq, BuyUseItemResp> REQUEST_ITEM_BUY_AND_USE{27, OnRepeat::duplicateIfEqual};

}  // namespace msg
