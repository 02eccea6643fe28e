#pragma once

#include "proto/Request.h"

namespace msg {

// Buy and/or use an item.
inline constexpr Request<class BuyUseItemReq, class BuyUseItemResp> REQUEST_ITEM_BUY_AND_USE{27};

}  // namespace msg
