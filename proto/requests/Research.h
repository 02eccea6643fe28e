#pragma once

#include "proto/Request.h"
#include "proto/requests/research.pb.h"

namespace msg {

// Start the next level of a research.
inline constexpr Request<ResearchTechReq, ResearchTechResp> REQUEST_RESEARCH_ACADEMY_ID{12, OnRepeat::refused};

}  // namespace msg
