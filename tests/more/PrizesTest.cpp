// The prizes of the wheel, the quiz, and the rewards for logging in every day.
#include "rules/Prizes.h"

#include <gmock/gmock.h>

#include <set>

#include "game/More/AnswerQuestion/AnswerDataHelper.h"
#include "proto/requests/Casino.h"
#include "proto/requests/Quiz.h"
#include "proto/requests/Reward.h"
#include "proto/requests/Sync.h"
#include "rules/Dates.h"
#include "rules/Quiz.h"
#include "server/Account.h"
#include "tests/GameTest.h"

using namespace rules;

TEST(Prizes, AreDrawnInProportionToTheirWeight) {
    // The weight comes first, then the id. The weights add up to 100, so each of the 100 draws
    // below stands for one unit: steps 0 to 29 fall to index 1, and 30 to 99 to index 3.
    const std::vector<WeightedPrize> prizes{{0, 1}, {30, 2}, {0, 3}, {70, 4}};
    std::vector<int> drawn(prizes.size());
    // The half step keeps the draws away from the borders between prizes, .295 and .305 around .3,
    // so rounding cannot decide a result.
    for (int step = 0; step < 100; ++step) ++drawn[pickWeighted(prizes, (step + .5) / 100)];
    EXPECT_THAT(drawn, testing::ElementsAre(0, 30, 0, 70));
    // The lowest possible draw must pass over the first entry, which has no weight.
    EXPECT_EQ(pickWeighted(prizes, 0), 1u);
}

TEST(Prizes, FillTheWheelAndIncludeAChestAtEveryCityLevel) {
    for (int mode : {CASINO_NORMAL, CASINO_HIGH})
        for (int level = 1; level <= 21; ++level) {
            const auto& cells = casinoBoards(mode).at(level).cells;
            EXPECT_EQ(cells.size(), size_t(CASINO_CELLS));
            // An id of 0 marks the chest. It also needs a weight, or it would be on the board but
            // never be drawn.
            EXPECT_TRUE(std::ranges::any_of(cells, [](const WeightedPrize& cell) { return !cell.id && cell.weight; })) << level;
        }
}

TEST(QuizQuestions, HaveFourDifferentAnswersAndARightOne) {
    EXPECT_GE(int(quiz.size()), questionsOfAContest());
    for (const auto& [id, question] : quiz) {
        // The set merges equal answers, so a question with two equal ones gives a smaller size.
        EXPECT_EQ(std::set(question.answers.begin(), question.answers.end()).size(), size_t(QUIZ_ANSWERS)) << id;
        // `right` counts from 1, not from 0.
        EXPECT_TRUE(question.right >= 1 && question.right <= QUIZ_ANSWERS) << id;
    }
}

using Wheel = GameTest;
using Logins = GameTest;
using Quiz = GameTest;

TEST_F(Wheel, AllowsNoFreeSpinForHighStakes) {
    auto& player = load("grown");
    // High stakes are enabled, so that the refusal below cannot come from a lock. They are also
    // asked for first, when the ordinary free spin is still unused.
    player.mutable_game()->mutable_user_info()->set_enable_high_casino(true);
    int64_t id = server::fullSyncOf(world, player).user_info().id();
    world.commit();
    EXPECT_EQ(ask(id, msg::REQUEST_CASINO_ID, "lottery_type: 2"), server::badRequest);
    EXPECT_EQ(ask(id, msg::REQUEST_CASINO_ID, "lottery_type: 1"), server::done);
    EXPECT_EQ(world.findPlayer(id)->game().user_info().casino(), 60000);
}

// The result of an answer must stay visible with both kinds of servers: some return the next question as the current one at once,
// others only when it begins.
TEST_F(Quiz, KeepsAnAnswersResultWhicheverQuestionIsCurrent) {
    enter("grown");
    double opening = getQuizWindow(NOON).start;
    // Server and client have separate clocks. Both must be inside the quiz window, here one minute
    // after it opens.
    world.setNow(opening + 60);
    platform::Clock::useManualClock(opening + 60);
    AnswerRequest::getQuizStatus();
    AnswerRequest::startQuiz({});
    AnswerRequest::nextQuestion(1, {});
    const auto answered = AnswerDataHelper::contest();
    // The first round answers like a server that still names the answered question as the current
    // one, the second like a server that already names the next.
    for (const auto& question : {*answered.current, *answered.next}) {
        MockRequestController::respond(msg::REQUEST_GET_QUIZ_STATUS, [question](const auto&) {
            msg::GetQuizStatusResp resp;
            resp.set_question_id(question.id);
            resp.set_question_index(question.index);
            // The client holds seconds, but the message carries milliseconds.
            resp.set_start_time(question.startTime * 1000);
            return resp;
        });
        AnswerRequest::getQuizStatus();
        // Compares with the state saved right after the answer, so a status reply may neither
        // replace the answered question nor lose its result.
        EXPECT_EQ(AnswerDataHelper::contest().current, answered.current) << question.index;
        EXPECT_EQ(AnswerDataHelper::contest().next, answered.next) << question.index;
    }
}

TEST_F(Quiz, RanksPlayersUnderTheirCurrentNames) {
    enter("grown");
    int64_t id = UserData::getUserId();
    world.setNow(getQuizWindow(NOON).start + 60);
    msg::NextQuestionReq answer;
    // Looks up the right choice by the question id in the server's reply, because the test cannot
    // know in advance which question is asked.
    answer.set_choice(quiz.at(server::act(world, id, msg::REQUEST_START_QUIZ, {}).question_id()).right);
    server::act(world, id, msg::REQUEST_NEXT_QUESTION, answer);
    // Changes the name only after the answer was given, so a leader board that kept the name from
    // that moment would fail.
    auto renamed = [&](const char* name) {
        world.editPlayer(id)->mutable_game()->mutable_user_info()->set_name(name);
        return server::act(world, id, msg::REQUEST_GET_QUIZ_STATUS, {});
    };
    EXPECT_EQ(renamed("Ada").current_quiz_leader_boards(0).name(), "Ada");
    // An hour later the contest is over, and its ranking has moved from the current boards to the
    // last ones.
    world.advance(3600);
    EXPECT_EQ(renamed("Bea").last_quiz_leader_boards(0).name(), "Bea");
}

TEST_F(Logins, GiveVipPointsOnceADayAndMoreForDaysInARow) {
    int64_t id = load("grown").game().user_info().id();
    world.commit();
    // Makes the player look offline, so that each sync below counts as a new login.
    world.isConnected = [](int64_t) { return false; };
    // Each pair holds the seconds since the previous login and the points expected after this one.
    // The second day in a row adds 130, another login a minute later nothing, and a login after a
    // gap of two days only 100.
    const std::pair<double, int> logins[] = {{0, 4200}, {rules::DAY, 4330}, {60, 4330}, {2 * rules::DAY, 4430}};
    for (auto [later, points] : logins) {
        world.advance(later);
        msg::SyncDataReq req;
        req.set_user_id(id);
        req.set_token(server::issueToken(*world.editPlayer(id)));
        EXPECT_EQ(server::act(world, id, msg::REQUEST_SYNC_ID, req).user_info().vip_point(), points) << later;
    }
}

TEST_F(Logins, GiveTheAnnouncedRewardEvenAfterTheLastTableRow) {
    int64_t id = load("grown").game().user_info().id();
    for (int days : {3, 188, 195, 202}) {
        world.editPlayer(id)->mutable_game()->mutable_user_info()->set_continuos_days(days);
        world.commit();
        // The sync on the next day raises the count, so the reward due is the one that
        // nextMilestone announces for the old count: 3 days stored lead to the reward of day 4.
        world.setNow(world.now() + rules::DAY);
        server::fullSyncOf(world, *world.editPlayer(id));
        const LoginMilestone promised = nextMilestone(days);
        EXPECT_EQ(promised.nonestopLoginDays, days + 1);
        // Claims until a reply has no item. Only the last item is compared, whatever the claims
        // before it gave.
        int last = 0;
        while (int item = server::act(world, id, msg::REQUEST_CLAIM_CONTINOUS_REWARD, {}).item_id()) last = item;
        EXPECT_EQ(last, promised.reward.id) << days;
    }
}

// The game stays connected while the computer sleeps, so there is no new login. The server must still count the days in a row.
TEST_F(Logins, CountDaysInARowWhileTheGameStaysConnected) {
    int64_t id = load("grown").game().user_info().id();
    server::fullSyncOf(world, *world.editPlayer(id));
    world.commit();
    auto row = [&] { return world.findPlayer(id)->game().user_info().continuos_days(); };
    const int before = row();
    // After one day the row grows by one. After three more it starts again at 1, because days were
    // missed.
    for (auto [days, expected] : {std::pair{1, before + 1}, {3, 1}}) {
        world.setNow(world.now() + days * rules::DAY);
        // No sync is requested after the clock moves, so settle() alone has to notice the new day.
        world.settle();
        EXPECT_EQ(row(), expected) << days;
    }
}
