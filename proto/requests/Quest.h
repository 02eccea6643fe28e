#pragma once

#include "proto/Request.h"
#include "proto/requests/quest.pb.h"

namespace msg {

// Claim a finished growth quest.
inline constexpr Request<finishQuestRequest, finishQuestResponse> REQUEST_FINISH_GROW{66};
// Fetch the repeatable (daily, alliance, VIP) quests.
inline constexpr Request<GetRepeatQuestInfoRequest, GetRepeatQuestInfoResponse> REQUEST_GET_REPEAT_QUEST_INFO{68};
// Accept a repeatable quest.
inline constexpr Request<AcceptRepeatQuestRequest, AcceptRepeatQuestResponse> REQUEST_ACCEPT_REPEAT_QUEST{72};
// Finish a repeatable quest.
inline constexpr Request<FinishRepeatQuestRequest, FinishRepeatQuestResponse> REQUEST_FINISH_REPEAT_QUEST{73};

}  // namespace msg
