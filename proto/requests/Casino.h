#pragma once

#include "proto/Request.h"

namespace msg {

// Play the lottery wheel.
inline constexpr Request<class CasinoMessageReq, class CasinoMessageResp> REQUEST_CASINO_ID{98};
// Open lottery chests.
inline constexpr Request<class CasinoBoxMessageReq, class CasinoBoxMessageResp> REQUEST_CASINO_BOX_ID{99};
// Fetch the lottery chest kinds.
inline constexpr Request<class CasinoBoxTypeReq, class CasinoBoxTypeResp> REQUEST_CASINO_TYPE_ID{103};

}  // namespace msg
