// The daily quiz of each kingdom: draws the questions, scores the answers, and rewards the players after half an hour.
#include "rules/Quiz.h"

#include <algorithm>

#include "proto/Notifies.h"
#include "proto/kingdom.pb.h"
#include "proto/quiz.pb.h"
#include "proto/requests/Quiz.h"
#include "server/Handler.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "state/prizes.pb.h"

namespace server::quiz {

namespace {

constexpr int TOP = 10, PAUSE = 3;  // `PAUSE`: seconds from an answer to the next question
constexpr int GRACE = 2;            // seconds that an answer may be early or late
// A right answer earns 100 points and 4 more for each spare second: with 10 seconds left, 140.
// Experience grows with the commander's level: 200 at level 10.
constexpr int POINTS = 100, POINTS_A_SECOND = 4, EXP_A_LEVEL = 20;

using Top = google::protobuf::RepeatedPtrField<msg::QuizLeaderBoard>;

// Returns the best players of a contest. Players without points are not ranked.
Top topOf(const World& world, const state::QuizContest& contest) {
    Top top;
    for (const auto& entry : contest.entries()) {
        // Entries are sorted by falling points, so the first one without points ends the list: no
        // later one can have any.
        if (top.size() == TOP || !entry.shown().point()) break;
        writeName(world, entry.user_id(), *top.Add() = entry.shown());
    }
    return top;
}

int entryOf(const state::QuizContest& contest, const Player& player) {  // from 0; -1 for none
    for (int at = 0; at < contest.entries_size(); ++at)
        if (contest.entries(at).user_id() == idOf(player)) return at;
    return -1;
}
// Counts from 0 for the best. Players who entered but have no points get -1, like those who never
// entered.
int rankOf(const state::QuizContest& contest, const Player& player) {
    int at = entryOf(contest, player);
    return at >= 0 && contest.entries(at).shown().point() ? at : -1;
}

// Enters a player's points. Of two players with the same points, the first to reach them stays ahead.
void place(state::QuizContest& contest, const Player& player) {
    int at = entryOf(contest, player);
    auto& entry = at < 0 ? *contest.add_entries() : *contest.mutable_entries(at);
    entry.set_user_id(idOf(player));
    entry.mutable_shown()->set_point(player.GetExtension(state::quiz_run).points());
    // Sorts pointers, so no message is copied. A player who rises from 100 to 200 points comes
    // from behind those who already have 200, and the stable sort leaves them there.
    std::stable_sort(contest.mutable_entries()->pointer_begin(), contest.mutable_entries()->pointer_end(),
                     [](auto* one, auto* other) { return one->shown().point() > other->shown().point(); });
}

// An `end_time` of 0 means that no contest runs. The entries of the last one stay until the first
// player enters the next, and are cleared here. Must be called while the window is open, since the
// end is taken from the current time.
const state::QuizContest& enter(World& world, const Player& player) {
    auto& contest = world.edit<state::QuizContest>(kingdomOf(player));
    if (!contest.end_time()) contest.clear_entries();
    contest.set_end_time(int64_t(rules::getQuizWindow(world.now()).end));
    place(contest, player);
    return contest;
}

// Moves a player's entry to the contest of the new kingdom: players are ranked and rewarded only there.
const OnMove placeFollows{[](World& world, Player& was, Player& is) {
    auto left = world.find<state::QuizContest>(kingdomOf(was));
    int at = left ? entryOf(*left, was) : -1;
    if (at < 0) return;
    bool runs = left->end_time();
    world.edit<state::QuizContest>(kingdomOf(was)).mutable_entries()->DeleteSubrange(at, 1);
    // In a running contest, the player enters the new kingdom's contest, which may start it. After
    // the end, the entry only joins the old standings: setting an `end_time` here would bring on
    // another round of rewards.
    runs ? void(enter(world, is)) : place(world.edit<state::QuizContest>(kingdomOf(is)), is);
}};

int checkWindow(const World& world) {
    auto window = rules::getQuizWindow(world.now());
    if (window.holds(world.now())) return done;
    return world.now() < window.end ? quizNotBegun : quizOver;
}

// A run left over from an earlier contest began before this window, so it does not count and needs
// no clearing when a contest ends. `answer` only moves `start_time` forward, so a player who has
// joined stays so.
bool hasJoined(const World& world, const state::QuizRun& run) {
    return double(run.start_time()) > rules::getQuizWindow(world.now()).start;
}

// Gives 0 once all questions are answered, or if none were drawn; `answer` then refuses, and
// clients get 0 as the next question.
int openQuestion(const state::QuizRun& run) { return run.index() < run.questions_size() ? run.questions(run.index()) : 0; }

int start(World& world, Player& player, const msg::StartQuizReq&, msg::StartQuizResp& resp) {
    auto& run = *player.MutableExtension(state::quiz_run);
    if (int closed = checkWindow(world)) return closed;
    if (hasJoined(world, run)) return joinedQuizAlready;
    run.Clear();
    std::vector<int> left;
    for (const auto& [id, question] : rules::quiz) left.push_back(id);
    while (run.questions_size() < rules::questionsOfAContest() && !left.empty()) {
        // Draws without putting back, so no question comes twice. With 20 left, a random 0.5 picks
        // the one at index 10. The random number must be below 1, or `drawn` would be past the
        // end.
        auto drawn = left.begin() + ptrdiff_t(world.random() * double(left.size()));
        run.add_questions(*drawn);
        left.erase(drawn);
    }
    // Rounds up, so a quick answer can come before the official start: begun at 100.3, the
    // question starts at 101, and an answer at 100.5 has taken -0.5 seconds. GRACE allows for
    // this.
    run.set_start_time(int64_t(std::ceil(world.now())));
    resp.set_question_id(openQuestion(run));
    resp.set_start_time(run.start_time() * 1000);
    *resp.mutable_quiz_leader_boards() = topOf(world, enter(world, player));
    return done;
}

void reward(World& world, Player& player, const state::QuizRun& run, msg::QuestionResult& result) {
    // Later questions draw from higher rows, whose keys count from 1. With 3 rows and 10
    // questions, indexes 0 to 3 use row 1, 4 to 6 row 2, and 7 to 9 row 3. Must run before `index`
    // is raised, or the last question would ask for a fourth row.
    const auto& drops = rules::randomReward.at(1 + run.index() * int(rules::randomReward.size()) / run.questions_size()).rewards;
    result.set_exp(EXP_A_LEVEL * player.game().hero_syns().level());
    result.set_random_reward(drops[rules::pickWeighted(drops, world.random())].id);
    give(world, player, {.exp = result.exp()});
    // A drawn id of 0 means no item.
    if (result.random_reward()) give(world, player, {.items = {{result.random_reward(), 1}}});
}

int answer(World& world, Player& player, const msg::NextQuestionReq& req, msg::NextQuestionResp& resp) {
    auto& run = *player.MutableExtension(state::quiz_run);
    if (int closed = checkWindow(world)) return closed;
    double taken = world.now() - double(run.start_time());
    if (!hasJoined(world, run) || taken < -GRACE) return quizNotBegun;
    if (!openQuestion(run)) return joinedQuizAlready;

    auto& result = *resp.mutable_question_result();
    // No choice counts as a timeout, as does an answer beyond the grace period. Both still use up
    // the question.
    if (!req.choice() || taken > rules::SECONDS_A_QUESTION + GRACE) result.set_result(rules::ANSWER_TIMED_OUT);
    else result.set_result(req.choice() == rules::quiz.at(openQuestion(run)).right ? rules::ANSWER_RIGHT : rules::ANSWER_WRONG);
    if (result.result() == rules::ANSWER_RIGHT) {
        // Whole seconds are dropped from the time: 3.9 taken costs 3. The clamp gives 0 spare
        // seconds to a late answer within the grace period, and no more than the full time to an
        // early one.
        int spare = std::clamp(rules::SECONDS_A_QUESTION - int(taken), 0, rules::SECONDS_A_QUESTION);
        run.set_points(run.points() + POINTS + POINTS_A_SECOND * spare);
        reward(world, player, run, result);
    }
    run.set_index(run.index() + 1);
    // Counts the pause from the later of now and the planned start, so answering early gains no
    // time: with a start at 101, an answer at 100.5 leads to 104, and one at 110.8 to 113.
    run.set_start_time(std::max(int64_t(world.now()), run.start_time()) + PAUSE);

    // Must follow the change of points, because `place` copies them from the run into the contest.
    const auto& contest = enter(world, player);
    result.set_points(run.points());
    result.set_rank(rankOf(contest, player));
    *result.mutable_quiz_leader_boards() = topOf(world, contest);
    resp.set_next_question_id(openQuestion(run));
    resp.set_next_question_index(run.index());
    resp.set_next_start_time(run.start_time() * 1000);
    return done;
}

int status(World& world, Player& player, const msg::GetQuizStatusReq&, msg::GetQuizStatusResp& resp) {
    const auto& run = player.GetExtension(state::quiz_run);
    const auto found = world.find<state::QuizContest>(kingdomOf(player));
    // A kingdom without a contest yet gets an empty one: no boards, and rank -1.
    const auto& contest = found ? *found : state::QuizContest::default_instance();
    resp.set_question_id(openQuestion(run));
    resp.set_question_index(run.index());
    resp.set_start_time(run.start_time() * 1000);
    resp.set_points(run.points());
    resp.set_rank(rankOf(contest, player));
    *resp.mutable_current_quiz_leader_boards() = topOf(world, contest);
    *resp.mutable_last_quiz_leader_boards() = contest.last();
    // Writes the names anew, so the old board shows current ones. `finish` fills `last` and
    // `last_ids` together, so the same index means the same player.
    for (int place = 0; place < contest.last_ids_size(); ++place)
        writeName(world, contest.last_ids(place), *resp.mutable_last_quiz_leader_boards(place));
    return done;
}

double endOf(const state::QuizContest& contest) { return double(contest.end_time()); }

// Ends a contest, and rewards the players. They can look up their results until the next one.
void finish(World& world, int64_t kingdom) {
    auto& contest = world.edit<state::QuizContest>(kingdom);
    int place = 0;
    for (const auto& entry : contest.entries()) {
        Player* player = entry.shown().point() ? world.editPlayer(entry.user_id()) : nullptr;
        if (!player) continue;
        // The place goes up only for players who are found and have points, so a missing one
        // leaves no gap. Places beyond the table get its last row: with 5 rows, place 8 is
        // rewarded from row 5.
        const auto& items = rules::quizReward.at(std::min(++place, int(rules::quizReward.size()))).items;
        giveAndNotify(world, *player, items);
        sendMail(world, entry.user_id(), MailKind::arenaRanking, MailParameters{int64_t(place)}.rewards(items));
    }
    *contest.mutable_last() = topOf(world, contest);
    contest.clear_last_ids();
    // `topOf` takes entries from the front without skipping, so the first ids match the lines of
    // `last`.
    for (int at = 0; at < contest.last_size(); ++at) contest.add_last_ids(contest.entries(at).user_id());
    // Clears only the time. The entries must remain for `status` to give ranks.
    contest.clear_end_time();

    msg::NotifyKingdomInfoResp news;
    news.set_server_id(int(kingdom));
    *news.mutable_quiz_leader_boards() = contest.last();
    for (const auto& [id, player] : world.all())
        if (kingdomOf(player) == kingdom) world.push(id, msg::REQUEST_NOTIFY_ID::KINGDOM_ID.id, news);
}

const RecordTimer ending{endOf, finish};
const Handler starting{msg::REQUEST_START_QUIZ, start};
const Handler answering{msg::REQUEST_NEXT_QUESTION, answer};
const Handler asking{msg::REQUEST_GET_QUIZ_STATUS, status};

}  // namespace

}  // namespace server::quiz
