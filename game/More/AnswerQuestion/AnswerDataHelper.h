// The player's side of the daily quiz: whether its half hour runs, which question is open, and what the server has said of points
// and places. It judges no answer itself.
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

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
    std::string name, shownName;  // the second with the tag of his alliance
    int64_t point = 0;
};
struct Contest {
    std::optional<Question> current;                         // none before the first status
    std::optional<Question> next;                            // from an answer until that question begins
    std::array<int, rules::QUIZ_ANSWERS> order{1, 2, 3, 4};  // the answer that each row shows
    int result = rules::ANSWER_TIMED_OUT, choice = 0;        // of the last answer
    bool inDoubt = false;  // an answer is on its way: the server may have gone on to another question
    int64_t points = 0;
    int rank = 0;  // 0 or less: none
    std::vector<RankedPlayer> top, lastTop;
};
const Contest& contest();

bool isEventProcessing();  // the window is open
bool notJoinYet();
bool hasFinishedTodayQuestion();
bool canJoinQuestionEvent();
std::optional<double> getNow2NextTime();  // until the window closes, or opens next

double getLeftTime();  // to answer the open question; after an answer, until the next one begins
int getLeftQuestionNumber();
void nextQuestion();  // with its answers in a new order

bool didQuizHappened();
std::array<std::string, 3> getTop3();  // of the last contest

inline Hook<void()> contestEnded;  // and its ranking is there

}  // namespace AnswerDataHelper

// `ended` runs after the answer has been booked, or refused.
namespace AnswerRequest {
using Ended = std::function<void(bool well)>;
void getQuizStatus(Ended ended = {}, RequestHelper::LoadingMode mode = RequestHelper::BACKGROUND);
void startQuiz(Ended ended);  // ... which may be twice: he has begun already, and how things stand is still to come
void nextQuestion(int choice, Ended ended);  // the number of an answer; 0 when the time has run out
}  // namespace AnswerRequest
