#pragma once

#include "proto/Request.h"
#include "proto/requests/quiz.pb.h"

namespace msg {

// Join today's quiz and get the first question.
inline constexpr Request<StartQuizReq, StartQuizResp> REQUEST_START_QUIZ{135};
// Answer a quiz question and get the next.
inline constexpr Request<NextQuestionReq, NextQuestionResp> REQUEST_NEXT_QUESTION{136};
// Fetch the player's state in the quiz, and its leaderboards.
inline constexpr Request<GetQuizStatusReq, GetQuizStatusResp> REQUEST_GET_QUIZ_STATUS{137};

}  // namespace msg
