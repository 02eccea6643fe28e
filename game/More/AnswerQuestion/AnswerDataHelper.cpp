/*
 * Keeps one `Contest` for the whole client and changes it from the server's answers and pushes.
 * Requests go through `handlerFor`, which has the answer applied to `state` before the caller is
 * told. After an answer, `next` is set while `current` stays, so that the result can be shown;
 * `nextQuestion` or a differing status then moves on through `open`. The queries compare this
 * state with the quiz window of the present time.
 */
#include "game/More/AnswerQuestion/AnswerDataHelper.h"

#include <algorithm>
#include <random>

#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/Start.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Data/LoadFunction.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/kingdom.pb.h"
#include "proto/quiz.pb.h"
#include "proto/requests/Quiz.h"
#include "rules/Results.h"

namespace AnswerDataHelper {

namespace {

Loaded<Contest> state;

// Rounds up, so a start within a second counts from the next full one: 5000 ms gives 5, and 5001
// ms gives 6.
int64_t secondsOf(int64_t milliseconds) { return (milliseconds + 999) / 1000; }
rules::QuizWindow window() { return rules::getQuizWindow(System::getEpochTime()); }

std::vector<RankedPlayer> rankingOf(const msg::Rows<msg::QuizLeaderBoard>& entries) {
    std::vector<RankedPlayer> places;
    for (const auto& entry : entries)
        places.push_back({entry.name(), getAbbr(entry.alliance_abbr()) + entry.name(), entry.point()});
    return places;
}

// Shuffles only when the id changes, so a status that reports the open question again leaves the
// rows where the player saw them. Clearing `next` ends the display of the last result.
void open(const Question& question) {
    if (!state->current || state->current->id != question.id)
        std::shuffle(state->order.begin(), state->order.end(), std::mt19937(unsigned(System::getEpochTime())));
    state->current = question;
    state->next.reset();
}

void syncQuiz(const msg::GetQuizStatusResp& resp) {
    // Keeps the result of the last answer until the next question begins: meanwhile, the server may name either question as the
    // current one.
    Question reported{resp.question_id(), resp.question_index(), secondsOf(resp.start_time())};
    if (!state->next || (reported != *state->next && reported != *state->current)) open(reported);
    state->inDoubt = false;
    // A reported 0 becomes place 1, and -1 becomes 0, which stands for no rank.
    state->rank = resp.rank() + 1;
    state->points = resp.points();
    state->top = rankingOf(resp.current_quiz_leader_boards());
    state->lastTop = rankingOf(resp.last_quiz_leader_boards());
}

void syncStart(const msg::StartQuizResp& resp) {
    open({resp.question_id(), 0, secondsOf(resp.start_time())});
    state->rank = -1;
    state->points = 0;
    state->top = rankingOf(resp.quiz_leader_boards());
}

void announce(const msg::QuestionResult& result) {
    bool right = result.result() == rules::ANSWER_RIGHT, wrong = result.result() == rules::ANSWER_WRONG;
    if (right || wrong) AudioProxy::playEffect(right ? AudioConfig::questionRight : AudioConfig::questionWrong);
    if (right) RewardTip(rules::Notice::quizRight);
    else RewardTip(wrong ? rules::Notice::quizWrong : rules::Notice::quizTimeUp);
    if (result.exp() && rules::canLearn(CommaderData::getHeroState()))
        RewardTip(rules::Notice::quizExperience, numberAddThousandSeparator(double(result.exp())));
    if (!result.random_reward()) return;
    const auto& item = rules::getItem(result.random_reward());
    RewardTipDialog::add(GetLanByKey("获得奖励"), GetLanByKey("获得{1s}", GetLanByKey(item.itemName)), item.itemIcon);
}

void syncNext(int choice, const msg::NextQuestionResp& resp) {
    const auto& result = resp.question_result();
    state->choice = choice;
    state->inDoubt = false;
    state->result = result.result();
    state->points = result.points();
    state->rank = result.rank() + 1;
    state->top = rankingOf(result.quiz_leader_boards());
    state->next = {resp.next_question_id(), resp.next_question_index(), secondsOf(resp.next_start_time())};
    // Comes before the experience is added, since `announce` asks `canLearn` about the hero's
    // state without this gain.
    announce(result);
    CommaderData::increaseExp(result.exp());
    if (result.random_reward()) ItemData::increaseItemByType(result.random_reward(), 1);
}

// The generic lambda in `end` ignores its argument, so one wrapper fits both the answer passed to
// `onView` and the error passed to `onError`.
template <class Resp>
RequestHelper::Handler<Resp> handlerFor(std::function<void(const Resp&)> apply, AnswerRequest::Ended ended) {
    auto end = [ended](bool well) { return atAnyTime([ended, well](const auto&) { ended(well); }); };
    return {.onData = apply, .onView = end(true), .onError = end(false)};
}

const LoadFunction ask{LoadFunction::QUIZ, [](auto&) { AnswerRequest::getQuizStatus(); }, true};

const Start listen{[] {
    // Static, so that the subscription outlives this function.
    static Pushes pushes;
    pushes.on(CALLBACK_TYPE::KINGDOM, [](const msg::NotifyKingdomInfoResp& news) {
        // News without a ranking must neither wipe `lastTop` nor report an ended contest.
        if (!news.quiz_leader_boards_size()) return;
        state->lastTop = rankingOf(news.quiz_leader_boards());
        contestEnded();
    });
}};

}  // namespace

const Contest& contest() { return *state; }

bool isEventProcessing() { return state->current && window().holds(System::getEpochTime()); }
// Judged by start times: with a window that starts at 1000, a question that starts at 1000 means
// not joined, and one at 1001 means joined.
bool notJoinYet() { return isEventProcessing() && double(state->current->startTime) <= window().start; }
// Indexes start at 0, and `next` takes precedence over `current`. In a contest of 10 questions,
// this becomes true when `next` gets index 10, while the result of index 9 is still on show.
bool hasFinishedTodayQuestion() {
    return isEventProcessing() && !notJoinYet() && state->next.value_or(*state->current).index >= rules::questionsOfAContest();
}
bool canJoinQuestionEvent() { return isEventProcessing() && !hasFinishedTodayQuestion(); }

std::optional<double> getNow2NextTime() {
    if (!state->current) return {};
    double now = System::getEpochTime();
    auto [start, end] = window();
    if (now <= start) return start - now;
    if (now < end) return end - now;
    // After the end, counts to the same start a day later: an hour after today's start, that is
    // DAY minus 3600.
    return start + CCTimeDate::DAY - now;
}

// Rounds the clock to whole seconds. Before a question that starts at 102, 2 seconds are left at
// 99.2 and none at 101.2. A question that started at 100 still has its full time at 100.9.
double getLeftTime() {
    double now = System::getEpochTime();
    if (state->next) return double(state->next->startTime) - std::ceil(now);
    return state->current ? double(state->current->startTime + rules::SECONDS_A_QUESTION) - std::floor(now) : 0;
}

// The open question does not count: of 10 questions, index 3 leaves 6.
int getLeftQuestionNumber() { return std::max(0, rules::questionsOfAContest() - state->current.value_or(Question()).index - 1); }

void nextQuestion() {
    if (state->next) open(Question(*state->next));
}

bool didQuizHappened() { return !state->lastTop.empty(); }

std::array<std::string, 3> getTop3() {
    std::array<std::string, 3> names;
    for (size_t i = 0; i < names.size(); ++i)
        names[i] = i < state->lastTop.size() ? state->lastTop[i].shownName : GetLanByKey("无");
    return names;
}

}  // namespace AnswerDataHelper

using namespace AnswerDataHelper;

void AnswerRequest::getQuizStatus(Ended ended, RequestHelper::LoadingMode mode) {
    RequestHelper::sendRequest(msg::REQUEST_GET_QUIZ_STATUS, {}, handlerFor<msg::GetQuizStatusResp>(syncQuiz, ended), mode);
}

void AnswerRequest::startQuiz(Ended ended) {
    auto handler = handlerFor<msg::StartQuizResp>(syncStart, ended);
    handler.isHandled = [ended](int result) {  // an earlier request has joined the quiz, but its answer was lost
        // The refusal is just a number, so the status has to bring the question that `syncStart`
        // would have set.
        if (result == rules::joinedQuizAlready) getQuizStatus(ended, RequestHelper::SILENT);
        return result == rules::joinedQuizAlready;
    };
    RequestHelper::sendRequest(msg::REQUEST_START_QUIZ, {}, std::move(handler), RequestHelper::ONLY_SPINNER);
}

void AnswerRequest::nextQuestion(int choice, Ended ended) {
    msg::NextQuestionReq req;
    req.set_choice(choice);
    // Set before sending, and cleared by `syncNext` or `syncQuiz`. If the answer is lost, it stays
    // true, which makes the page ask for the status instead of accepting another choice.
    state->inDoubt = true;
    auto apply = [choice](const msg::NextQuestionResp& resp) { syncNext(choice, resp); };
    // Does not block the screen: if the answer takes too long, the page requests the status.
    RequestHelper::sendRequest(msg::REQUEST_NEXT_QUESTION, req, handlerFor<msg::NextQuestionResp>(apply, ended),
                               RequestHelper::ONLY_SPINNER);
}
