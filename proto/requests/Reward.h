#pragma once

#include "proto/Request.h"

namespace msg {

// Claim the online reward.
inline constexpr Request<class OnLineRewardRequest, class OnLineRewardResponse> REQUEST_RANDOM_REWARD{96};
// Claim the consecutive-login reward.
inline constexpr Request<class ClaimLoginRewardReq, class ClaimLoginRewardResp> REQUEST_CLAIM_CONTINOUS_REWARD{134};
// Invest.
inline constexpr Request<class InvestReq, class InvestResp> REQUEST_INVEST{145};
// Fetch the investment status.
inline constexpr Request<class GetInvestInfoReq, class GetInvestInfoResp> REQUEST_INVEST_INFO{146};
// Redeem a gift code.
inline constexpr Request<class UserActivateCodeReq, class UserActivateCodeResp> REQUEST_CODE{148};

}  // namespace msg
