// The daily quiz: questions, schedule and rewards.
#pragma once

#include <cmath>

#include "rules/Dates.h"
#include "rules/Prizes.h"

namespace rules {

constexpr int QUIZ_ANSWERS = 4, SECONDS_A_QUESTION = 25;
enum QuizResult { ANSWER_WRONG, ANSWER_RIGHT, ANSWER_TIMED_OUT };

struct Question {
    TextKey question;
    std::vector<std::string> answers;  // keys of texts, or numbers
    int right = 0;                     // the number of the right answer, from 1
    void read(Row& row) { row("question", question)("answers", answers)("right", right); }
};
inline const Table<Question> quiz{"Configure/config_gp/quiz", "quiz"};

struct QuizReward {  // keyed by rank; the last row applies to all lower ranks
    std::vector<Amount> items;
    void read(Row& row) { row("items", items); }
};
inline const Table<QuizReward> quizReward{"Configure/config_gp/quizServer", "quizReward"};
// Random prizes for right answers. Later questions use later rows.
inline const Table<PrizePool> randomReward{"Configure/config_gp/quizServer", "randomReward"};

inline int questionsOfAContest() { return constant(Constant::gameQuestion) + constant(Constant::otherQuestion); }

struct QuizWindow {
    double start, end;
    bool holds(double time) const { return start < time && time < end; }
};
inline QuizWindow getQuizWindow(double now) {  // on the UTC day of `now`
    double start = now - std::fmod(now, DAY) + constant(Constant::beginQuestionTime);
    return {start, start + constant(Constant::continueQuestionTime)};
}

}  // namespace rules
