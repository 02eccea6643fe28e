#pragma once

#include "proto/Request.h"

namespace msg {

// Get an order number for a store product before payment.
inline constexpr Request<class BuyProductReq, class BuyProductResp> REQUEST_GET_PRODUCT_LISTNO{112};
// Claim the month card's daily reward.
inline constexpr Request<class CommonReq, class CommonResp> CLAIM_MONTH_CARD_REWARD{138};
// Claim the first-purchase reward.
inline constexpr Request<class GetFirstIapRewardReq, class CommonResp> REQUEST_CLAIM_FIRSTPAY_REWARD{143};
// Claim an accumulated-purchase reward.
inline constexpr Request<class GetStatisticIapRewardReq, class CommonResp> REQUEST_CLAIM_ACCUMULATE_REWARD{144};

}  // namespace msg
