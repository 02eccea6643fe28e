#pragma once

#include "proto/Request.h"

namespace msg {

// Research a technology.
inline constexpr Request<class ResearchTechReq, class ResearchTechResp> REQUEST_RESEARCH_ACADEMY_ID{12};

}  // namespace msg
