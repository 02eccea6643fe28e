/*
 * Drives the quiz page from a timer that calls `update` every second. `update` compares the
 * contest with the clock and then waits, asks for the status, moves to the next question, reports
 * that the time is up, or finishes. Clicks send a choice through `answer`. Both share
 * `waitsUntil`: it holds back clicks and updates while a request is pending, and once it has
 * passed, `update` can recover from a lost answer.
 */
#include "game/More/AnswerQuestion/AnswerMainPanel.h"

#include "engine/Action.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Core/Start.h"
#include "game/Core/System.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/HudEntries.h"
#include "game/More/AnswerQuestion/AnswerDataHelper.h"
#include "game/NewbieGuide/GuideController.h"

using namespace AnswerDataHelper;
using engine::Button, engine::Label;

namespace {

constexpr double TIMEOUT = 10;  // seconds to wait for an answer that is late or lost

const HudEntry::Registration entry{
    {.name = "answerSprite", .open = AnswerMainPanel::open, .marked = canJoinQuestionEvent, .shown = [] {
         return isEventProcessing() && !GuideController::isGuide();
     }}};

const Start showQuiz{[] {
    // Gives 0 until the first status has arrived.
    GameLayerPanel::quizStart = [] { return contest().current ? rules::getQuizWindow(System::getEpochTime()).start : 0; };
}};

}  // namespace

AnswerMainPanel::AnswerMainPanel() : CommonTopPanel("AnswerMainPanel", GetLanByKey("指挥官竞技场")) {}

void AnswerMainPanel::open() {
    if (!isEventProcessing()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("现在不是指挥官竞技场时间"));
    // Checks the state instead of the flag, because `startQuiz` may call this twice. At a refusal
    // the player still counts as not joined, so nothing opens; the status that follows changes
    // that.
    auto enter = [](bool) {
        if (isEventProcessing() && !notJoinYet()) UIViewLayer::open<AnswerMainPanel>();
    };
    if (!notJoinYet()) return enter(true);
    AnswerRequest::startQuiz(atAnyTime(enter));
}

Button& AnswerMainPanel::row(int index) { return node<Button>("answer" + std::to_string(index + 1)); }

void AnswerMainPanel::setup() {
    load("answerPanel.lyt");
    showNothingRight();
    for (int index = 0; index < rules::QUIZ_ANSWERS; ++index)
        row(index).onClick([this, index] {
            // A click counts only while the question is unanswered: a set `next` means that its
            // result is showing, and `inDoubt` that an answer is on its way or lost.
            bool open = !contest().next && !contest().inDoubt;
            if (open && System::getEpochTime() >= waitsUntil) answer(contest().order[size_t(index)]);
        });
    // Comes before `showPlaces`, which would otherwise count the points up from 0 on opening.
    shownPoints = contest().points;
    showPlaces();
    timers.every(1, [this] { update(); });
    hasFinishedTodayQuestion() ? finish() : update();
}

void AnswerMainPanel::update() {
    // The quiz may end while the finished page is open, and the text changes then.
    if (finished) return showOutlook();
    if (System::getEpochTime() < waitsUntil) return;
    if (contest().inDoubt && isEventProcessing()) return requestStatus();
    bool begins = contest().next && getLeftTime() <= 0;
    // With all questions answered, a set `next` keeps the last result on show until its start
    // time. Without `next` there is no result to show, so the page finishes at once.
    if (!isEventProcessing() || (hasFinishedTodayQuestion() && (begins || !contest().next))) return finish();
    // Comes before `showQuestion`, so that this tick shows the new question already.
    if (begins) nextQuestion();
    showQuestion();

    constexpr engine::Color red{255, 120, 96}, green{150, 230, 110};
    auto& time = node<Label>("restTimeLabel");
    // A question can open up to a second early: with a start of 102 it opens at 101.2, when the
    // clock counts as 101 and SECONDS_A_QUESTION + 1 would be left. The cap hides that extra
    // second.
    std::string left = CCTimeDate::secondToString(std::min<double>(getLeftTime(), rules::SECONDS_A_QUESTION));
    if (!contest().next) time.setText(GetLanByKey("答题剩余时间:") + left);
    else time.setText(hasFinishedTodayQuestion() ? "" : GetLanByKey("下题开始剩余时间:") + left);
    setTextColor(time, contest().next ? green : red);
    node<Label>("restQuestionsLabel").setText(GetLanByKey("剩余题数:") + std::to_string(getLeftQuestionNumber()));
    // `answer` sets `waitsUntil`, so the next ticks do not send the 0 again.
    if (!contest().next && getLeftTime() <= 0) answer(0);
}

void AnswerMainPanel::answer(int choice) {
    waitsUntil = System::getEpochTime() + TIMEOUT;
    auto ended = [this, choice](bool well) {
        if (!well) return choice ? requestStatus() : void();  // for 0, `update` does so after TIMEOUT
        // Must be cleared first, since `update` returns early before this time.
        waitsUntil = 0;
        update();
        showPlaces();
        // Animates both marks of each row; `update` has already hidden those that do not apply.
        for (int index = 0; index < rules::QUIZ_ANSWERS; ++index)
            for (auto name : {"answerRightSprite", "answerWrongSprite"}) {
                row(index).get(name).setScale(2);
                row(index).get(name).run(engine::scaleTo(.2f, {1, 1}));
            }
    };
    AnswerRequest::nextQuestion(choice, whileOpen(ended));
}

// Requests the current question: the server may have gone on to one that the player has not seen yet.
void AnswerMainPanel::requestStatus() {
    // After a failure this stays set, so `update` asks again about an unconfirmed answer once
    // TIMEOUT has passed.
    waitsUntil = System::getEpochTime() + TIMEOUT;
    AnswerRequest::getQuizStatus(whileOpen([this](bool well) {
        if (!well) return;
        waitsUntil = 0;
        update();
        showPlaces();
    }));
}

void AnswerMainPanel::showQuestion() {
    const Contest& now = contest();
    const auto* question = rules::quiz.find(now.current->id);
    // A question that the client's rules lack shows a notice and no answers. The countdown goes
    // on, and ends with an answer of 0.
    node<Label>("questionLabel").setText(question ? GetLanByKey(question->question) : GetLanByKey("当前版本无法显示这道题目."));
    node("answerLayer").setVisible(question);
    if (!question) return;
    for (int index = 0; index < rules::QUIZ_ANSWERS; ++index) {
        // Answer numbers start at 1, hence the `- 1` below. A `choice` of 0 matches no row, so
        // after a timeout only the right answer is marked.
        int number = now.order[size_t(index)];
        bool chosen = now.next && number == now.choice;
        bool wrong = chosen && now.result == rules::ANSWER_WRONG;
        row(index).get<Label>("answerTextLabel").setText(GetLanByKey(question->answers.at(size_t(number - 1))));
        row(index).get("answerRightBg").setVisible(now.next && number == question->right);
        row(index).get("answerRightSprite").setVisible(chosen && now.result == rules::ANSWER_RIGHT);
        row(index).get("answerWrongBg").setVisible(wrong);
        row(index).get("answerWrongSprite").setVisible(wrong);
    }
}

void AnswerMainPanel::showPlaces() {
    const Contest& now = contest();
    for (size_t place = 0; place < 3; ++place) {
        bool taken = place < now.top.size();
        node<Label>("rankNameLabel" + std::to_string(place + 1)).setText(taken ? now.top[place].name : GetLanByKey("暂无"));
        node<Label>("rankPointLabel" + std::to_string(place + 1))
            .setText(taken ? numberAddThousandSeparator(double(now.top[place].point)) : "");
    }
    node<Label>("myRankLabel").setText(now.rank > 0 ? numberAddThousandSeparator(now.rank) : "");
    node("noRankLabel").setVisible(now.rank <= 0);
    auto& points = node<Label>("answerPointLabel");
    // `exchange` keeps the new points as the start of the next count. If `run` returns false, the
    // text is set directly.
    if (!CCLabelMagicAction::run(points, 1, double(std::exchange(shownPoints, now.points)), double(now.points)))
        points.setText(numberAddThousandSeparator(double(now.points)));
}

void AnswerMainPanel::showOutlook() {
    const char* outlook =
        isEventProcessing() ? "今天的比赛已经完成,奖励将在竞技场结束后发放" : "竞技场已经结束,奖励已通过邮件发放";
    node<Label>("outlookLabel").setText(GetLanByKey(contest().points ? outlook : "今天没有得分,下次再来挑战吧!"));
}

// Sets `finished` first, after which `update` only renews the outlook. The known state shows at
// once, and ranks and text are renewed when the request ends, even if it fails.
void AnswerMainPanel::finish() {
    finished = true;
    showOutlook();
    node("questionNode").setVisible(false);
    node("finishNode").setVisible(true);
    node<Label>("finishPointLabel").setText(numberAddThousandSeparator(double(contest().points)));
    AnswerRequest::getQuizStatus(whileOpen([this](bool) {
        showPlaces();
        showOutlook();
    }));
}
