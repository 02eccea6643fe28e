#pragma once

#include "proto/Request.h"
#include "proto/requests/item.pb.h"

namespace msg {

// Buy and/or use an item.
inline constexpr Request<BuyUseItemReq, BuyUseItemResp> REQUEST_ITEM_BUY_AND_USE{27, OnRepeat::duplicateIfEqual};

}  // namespace msg
