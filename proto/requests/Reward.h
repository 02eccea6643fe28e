#pragma once

#include "proto/Request.h"
#include "proto/requests/reward.pb.h"

namespace msg {

// Fetch the next mystery gift, or claim it when its time has come.
inline constexpr Request<OnLineRewardRequest, OnLineRewardResponse> REQUEST_RANDOM_REWARD{96};
// Open the daily chest.
inline constexpr Request<ClaimLoginRewardReq, ClaimLoginRewardResp> REQUEST_CLAIM_CONTINOUS_REWARD{134};
// Invest gold in the rebuilding of the city, and get more back.
inline constexpr Request<InvestReq, InvestResp> REQUEST_INVEST{145};
// Fetch the times of a period for investments, and its latest investors.
inline constexpr Request<GetInvestInfoReq, GetInvestInfoResp> REQUEST_INVEST_INFO{146};
// Redeem a gift code.
inline constexpr Request<UserActivateCodeReq, UserActivateCodeResp> REQUEST_CODE{148, OnRepeat::duplicateIfEqual};

}  // namespace msg
