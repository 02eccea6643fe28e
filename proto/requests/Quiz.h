#pragma once

#include "proto/Request.h"

namespace msg {

// Start the quiz.
inline constexpr Request<class StartQuizReq, class StartQuizResp> REQUEST_START_QUIZ{135};
// Answer a quiz question and get the next.
inline constexpr Request<class NextQuestionReq, class NextQuestionResp> REQUEST_NEXT_QUESTION{136};
// Fetch the quiz status.
inline constexpr Request<class GetQuizStatusReq, class GetQuizStatusResp> REQUEST_GET_QUIZ_STATUS{137};

}  // namespace msg
