// The client's state of the daily quiz: whether its half hour is running, the open question, and the points and ranks that the
// server has sent. Only the server judges answers.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"
#include "game/Request/RequestHelper.h"
#include "rules/Quiz.h"

namespace AnswerDataHelper {

struct Question {
    int id = 0, index = 0;
    int64_t startTime = 0;
    bool operator==(const Question&) const = default;
};
struct RankedPlayer {
    std::string name, shownName;  // `shownName` includes the tag of the alliance
    int64_t point = 0;
};
struct Contest {
    std::optional<Question> current;                         // none before the first status has arrived
    std::optional<Question> next;                            // set after an answer, until `current` moves on to it
    std::array<int, rules::QUIZ_ANSWERS> order{1, 2, 3, 4};  // the number of the answer that each row shows
    int result = rules::ANSWER_TIMED_OUT, choice = 0;        // of the last answer
    bool inDoubt = false;  // the last answer is unconfirmed: the server may be at another question by now
    int64_t points = 0;
    int rank = 0;  // 0 or less: none
    std::vector<RankedPlayer> top, lastTop;
};
const Contest& contest();

bool isEventProcessing();  // whether the daily quiz is running; false until its data have arrived
bool notJoinYet();
bool hasFinishedTodayQuestion();
bool canJoinQuestionEvent();
std::optional<double> getNow2NextTime();  // seconds until the quiz ends, or until the next one begins

double getLeftTime();  // seconds to answer the open question; after an answer, until the next question
int getLeftQuestionNumber();
void nextQuestion();  // also shuffles the answers

bool didQuizHappened();
std::array<std::string, 3> getTop3();  // of the last contest

inline Hook<void()> contestEnded;  // called when the ranking of a finished quiz has arrived

}  // namespace AnswerDataHelper

// `ended` runs after the server's answer has been applied (true), or after a failure (false).
namespace AnswerRequest {
using Ended = ExpiringCallback<bool>;
void getQuizStatus(Ended ended = {}, RequestHelper::LoadingMode mode = RequestHelper::BACKGROUND);
// If the player has joined already, `ended` runs twice: for the refusal, and for the request of the status that follows.
void startQuiz(Ended ended);
void nextQuestion(int choice, Ended ended);  // `choice`: the number of an answer; 0 if the time has run out
}  // namespace AnswerRequest
