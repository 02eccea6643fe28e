#pragma once

#include "proto/Request.h"
#include "proto/requests/casino.pb.h"

namespace msg {

// Spin the lottery wheel, for chips or with the free spin of the day.
inline constexpr Request<CasinoMessageReq, CasinoMessageResp> REQUEST_CASINO_ID{98};
// Open one of the chests that the wheel has brought, or all of them for gold.
inline constexpr Request<CasinoBoxMessageReq, CasinoBoxMessageResp> REQUEST_CASINO_BOX_ID{99, OnRepeat::duplicate};
// Fetch the kind of the chests that are waiting to be opened.
inline constexpr Request<CasinoBoxTypeReq, CasinoBoxTypeResp> REQUEST_CASINO_TYPE_ID{103};

}  // namespace msg
