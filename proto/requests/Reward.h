#pragma once

#include "proto/Request.h"
#include "proto/requests/reward.pb.h"

namespace msg {

// Fetch the next online reward, or claim it.
inline constexpr Request<OnLineRewardRequest, OnLineRewardResponse> REQUEST_RANDOM_REWARD{96};
// Claim the consecutive-login reward.
inline constexpr Request<ClaimLoginRewardReq, ClaimLoginRewardResp> REQUEST_CLAIM_CONTINOUS_REWARD{134};
// Invest in the rebuilding of the city.
inline constexpr Request<InvestReq, InvestResp> REQUEST_INVEST{145};
// Fetch the investment period and its investors.
inline constexpr Request<GetInvestInfoReq, GetInvestInfoResp> REQUEST_INVEST_INFO{146};
// Redeem a gift code.
inline constexpr Request<UserActivateCodeReq, UserActivateCodeResp> REQUEST_CODE{148, OnRepeat::duplicateIfEqual};

}  // namespace msg
