#pragma once

#include "proto/Request.h"

namespace msg {

// Assign commander skill points.
inline constexpr Request<class AssignSkillPointReq, class AssignSkillPointResp> REQUEST_ASSIGN_SKILL_POINT_ID{8};
// Reset commander skill points.
inline constexpr Request<class ResetSkillPointReq, class ResetSkillPointResp> REQUEST_RESET_SKILL_POINT_ID{9};
// Put equipment on the commander.
inline constexpr Request<class AddHeroEquipmentRequest, class AddHeroEquipmentResponse> REQUEST_COMMADER_WEAR{74};
// Take equipment off the commander.
inline constexpr Request<class RemoveHeroEquipmentRequest, class RemoveHeroEquipmentResponse> REQUEST_COMMADER_TAKEOFF{75};
// Add bounty money for a captured commander.
inline constexpr Request<class AddHeroReleaseRewardMoneyRequest, class CommonResponse> REQUEST_COMMADER_BOUNTY{76};
// Revive a killed commander.
inline constexpr Request<class ReliveHeroRequest, class CommonResponse> REQUEST_COMMADER_RELIVE{77};
// Recruit a new commander.
inline constexpr Request<class RecruitHeroRequest, class RecruitHeroResponse> REQUEST_COMMADER_RECRUIT{79};
// Fetch a commander's summary.
inline constexpr Request<class GetHeroSummaryReq, class GetHeroSummaryResp> REQUEST_COMMADER_CHECK{126};
// Change the commander's portrait.
inline constexpr Request<class ChangeHeroIconReq, class CommonResponse> REQUEST_CHANGE_HEROICON{132};

}  // namespace msg
