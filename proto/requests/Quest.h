#pragma once

#include "proto/Request.h"
#include "proto/requests/quest.pb.h"

namespace msg {

// Claim the reward of a growth quest.
inline constexpr Request<finishQuestRequest, finishQuestResponse> REQUEST_FINISH_GROW{66};
// Fetch all timed quests (daily, alliance, VIP), or use an item to draw new ones of one kind.
inline constexpr Request<GetRepeatQuestInfoRequest, GetRepeatQuestInfoResponse> REQUEST_GET_REPEAT_QUEST_INFO{68};
// Start a timed quest. One of each kind can run at a time.
inline constexpr Request<AcceptRepeatQuestRequest, AcceptRepeatQuestResponse> REQUEST_ACCEPT_REPEAT_QUEST{72};
// Claim the reward of a timed quest.
inline constexpr Request<FinishRepeatQuestRequest, FinishRepeatQuestResponse> REQUEST_FINISH_REPEAT_QUEST{73};

}  // namespace msg
