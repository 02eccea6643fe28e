#pragma once

#include "proto/Request.h"
#include "proto/requests/research.pb.h"

namespace msg {

// Research a technology.
inline constexpr Request<ResearchTechReq, ResearchTechResp> REQUEST_RESEARCH_ACADEMY_ID{12, OnRepeat::refused};

}  // namespace msg
