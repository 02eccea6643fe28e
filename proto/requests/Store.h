#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/store.pb.h"

namespace msg {

// Fetch an order number for a product, before the payment.
inline constexpr Request<BuyProductReq, BuyProductResp> REQUEST_GET_PRODUCT_LISTNO{112, OnRepeat::refused};
// Claim the month card's daily reward.
inline constexpr Request<CommonReq, CommonResp> CLAIM_MONTH_CARD_REWARD{138};
// Claim the first-purchase reward.
inline constexpr Request<GetFirstIapRewardReq, CommonResp> REQUEST_CLAIM_FIRSTPAY_REWARD{143};
// Claim a reward for the total of all purchases.
inline constexpr Request<GetStatisticIapRewardReq, CommonResp> REQUEST_CLAIM_ACCUMULATE_REWARD{144};

}  // namespace msg
