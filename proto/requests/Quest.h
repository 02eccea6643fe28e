#pragma once

#include "proto/Request.h"

namespace msg {

// Claim a finished growth quest.
inline constexpr Request<class finishQuestRequest, class finishQuestResponse> REQUEST_FINISH_GROW{66};
// Fetch the repeatable (daily, alliance, VIP) quests.
inline constexpr Request<class GetRepeatQuestInfoRequest, class GetRepeatQuestInfoResponse> REQUEST_GET_REPEAT_QUEST_INFO{68};
// Accept a repeatable quest.
inline constexpr Request<class AcceptRepeatQuestRequest, class AcceptRepeatQuestResponse> REQUEST_ACCEPT_REPEAT_QUEST{72};
// Finish a repeatable quest.
inline constexpr Request<class FinishRepeatQuestRequest, class FinishRepeatQuestResponse> REQUEST_FINISH_REPEAT_QUEST{73};

}  // namespace msg
