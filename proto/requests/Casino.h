#pragma once

#include "proto/Request.h"
#include "proto/requests/casino.pb.h"

namespace msg {

// Play the lottery wheel.
inline constexpr Request<CasinoMessageReq, CasinoMessageResp> REQUEST_CASINO_ID{98};
// Open lottery chests.
inline constexpr Request<CasinoBoxMessageReq, CasinoBoxMessageResp> REQUEST_CASINO_BOX_ID{99, OnRepeat::duplicate};
// Fetch the kind of chest that is on offer.
inline constexpr Request<CasinoBoxTypeReq, CasinoBoxTypeResp> REQUEST_CASINO_TYPE_ID{103};

}  // namespace msg
