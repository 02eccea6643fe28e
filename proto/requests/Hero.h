#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/hero.pb.h"

namespace msg {

// Assign commander skill points.
inline constexpr Request<AssignSkillPointReq, AssignSkillPointResp> REQUEST_ASSIGN_SKILL_POINT_ID{8};
// Reset commander skill points.
inline constexpr Request<ResetSkillPointReq, ResetSkillPointResp> REQUEST_RESET_SKILL_POINT_ID{9, OnRepeat::duplicate};
// Put equipment on the commander.
inline constexpr Request<AddHeroEquipmentRequest, AddHeroEquipmentResponse> REQUEST_COMMADER_WEAR{74};
// Take equipment off the commander.
inline constexpr Request<RemoveHeroEquipmentRequest, RemoveHeroEquipmentResponse> REQUEST_COMMADER_TAKEOFF{75};
// Add bounty money for a captured commander.
inline constexpr Request<AddHeroReleaseRewardMoneyRequest, CommonResponse> REQUEST_COMMADER_BOUNTY{76};
// Revive a killed commander.
inline constexpr Request<ReliveHeroRequest, CommonResponse> REQUEST_COMMADER_RELIVE{77, OnRepeat::duplicate};
// Recruit a new commander.
inline constexpr Request<RecruitHeroRequest, RecruitHeroResponse> REQUEST_COMMADER_RECRUIT{79, OnRepeat::duplicate};
// Fetch a commander's summary.
inline constexpr Request<GetHeroSummaryReq, GetHeroSummaryResp> REQUEST_COMMADER_CHECK{126};
// Change the commander's portrait.
inline constexpr Request<ChangeHeroIconReq, CommonResponse> REQUEST_CHANGE_HEROICON{132};

}  // namespace msg
