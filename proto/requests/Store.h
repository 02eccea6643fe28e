#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/store.pb.h"

namespace msg {

// Fetch an order number for a product, before the payment.
inline constexpr Request<BuyProductReq, BuyProductResp> REQUEST_GET_PRODUCT_LISTNO{112, OnRepeat::refused};
// Claim today's reward of the month card, which `monthConfig` lists.
inline constexpr Request<CommonReq, CommonResp> CLAIM_MONTH_CARD_REWARD{138};
// Claim the reward for the first purchase, which `firstBuyReward` lists.
inline constexpr Request<GetFirstIapRewardReq, CommonResp> REQUEST_CLAIM_FIRSTPAY_REWARD{143};
// Claim the next reward for the total of all purchases, which `accumulateItem` lists.
inline constexpr Request<GetStatisticIapRewardReq, CommonResp> REQUEST_CLAIM_ACCUMULATE_REWARD{144};

}  // namespace msg
