#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/hero.pb.h"

namespace msg {

// Spend some of the commander's free points on a skill.
inline constexpr Request<AssignSkillPointReq, AssignSkillPointResp> REQUEST_ASSIGN_SKILL_POINT_ID{8};
// Take all points back from the skills, for an item.
inline constexpr Request<ResetSkillPointReq, ResetSkillPointResp> REQUEST_RESET_SKILL_POINT_ID{9, OnRepeat::duplicate};
// Put equipment on the commander, in place of any piece in that slot.
inline constexpr Request<AddHeroEquipmentRequest, AddHeroEquipmentResponse> REQUEST_COMMADER_WEAR{74};
// Take equipment off the commander.
inline constexpr Request<RemoveHeroEquipmentRequest, RemoveHeroEquipmentResponse> REQUEST_COMMADER_TAKEOFF{75};
// Add cash to the bounty for freeing the player's captured commander.
inline constexpr Request<AddHeroReleaseRewardMoneyRequest, CommonResponse> REQUEST_COMMADER_BOUNTY{76};
// Revive the player's executed commander, for an item, gold or loyalty.
inline constexpr Request<ReliveHeroRequest, CommonResponse> REQUEST_COMMADER_RELIVE{77, OnRepeat::duplicate};
// Replace an executed commander by a new one, who gets a part of the experience.
inline constexpr Request<RecruitHeroRequest, RecruitHeroResponse> REQUEST_COMMADER_RECRUIT{79, OnRepeat::duplicate};
// Fetch the name, the level and the equipment of any player's commander.
inline constexpr Request<GetHeroSummaryReq, GetHeroSummaryResp> REQUEST_COMMADER_CHECK{126};
// Change the commander's portrait, for an item.
inline constexpr Request<ChangeHeroIconReq, CommonResponse> REQUEST_CHANGE_HEROICON{132};

}  // namespace msg
