// Timed quests, drawn every few hours or for an item. Of each kind, one can run. A draw keeps those begun but not claimed.
#include <algorithm>
#include <random>

#include "proto/quest.pb.h"
#include "proto/requests/Quest.h"
#include "rules/Constants.h"
#include "rules/Vip.h"
#include "server/Alliance.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Jobs.h"
#include "server/Players.h"
#include "server/quests/Quests.h"
#include "state/quests.pb.h"

namespace server {

using rules::Bean;
using Quest = msg::RepeatQuestBean;

namespace {

// Random numbers for one draw. The seed is made of the world's seed, the player's id and his
// number of draws, so the same three give the same quests. The constructor raises the number of
// draws first, so that the next draw gets other numbers.
class Dice {
 public:
    Dice(const World& world, Player& player) {
        auto& kept = *player.MutableExtension(state::quests);
        kept.set_draws(kept.draws() + 1);
        std::seed_seq seed{int64_t(world.seed()), idOf(player), kept.draws()};
        random.seed(seed);
    }
    // Both ends are included: between(2, 5) is 2 plus a remainder of 0 to 3. `most` must not be
    // below `least`, or the divisor could become 0.
    int between(int least, int most) { return least + int(random() % unsigned(most - least + 1)); }

    // Picks an entry with a chance in proportion to its weight. With weights 2, 3 and 5 the number
    // is 1 to 10; a 4 leaves 2 after the first entry and -1 after the second, which is chosen. An
    // entry of weight 0 is passed over. The weights must add up to at least 1.
    template <class Choices, class Weight>
    auto choose(const Choices& choices, Weight weightOf) {
        int total = 0;
        for (const auto& choice : choices) total += weightOf(choice);
        auto chosen = choices.begin();
        for (int left = between(1, total); (left -= weightOf(*chosen)) > 0;) ++chosen;
        return chosen;
    }

 private:
    std::mt19937 random;
};

void addReward(Quest& quest, int type, int id, int64_t count) {
    auto& entry = *quest.add_quest_reward_entry();
    entry.set_type(type);
    entry.set_id(id);
    entry.set_count(count);
}

// Amounts are matched to types by position, so `types` must keep the order of the table's amounts.
// An amount of 0 adds no entry.
void addResources(Quest& quest, int pool, Dice& dice) {
    auto bundle = dice.choose(rules::resRewardConfig.at(pool).bundles, [](const auto& bundle) { return bundle.weight; });
    constexpr int types[] = {Bean::cash, Bean::food, Bean::wood, Bean::oil, Bean::steel};
    for (size_t i = 0; i < std::size(types); ++i)
        if (int amount = bundle->amounts.at(i)) addReward(quest, types[i], 0, amount);
}

void addItem(Quest& quest, int poolId, Dice& dice) {
    const auto& pool = rules::itemRewardConfig.at(poolId);
    // The position of the chosen weight is also that of its item. An item of 0 stands for none.
    int item = pool.item.at(dice.choose(pool.weight, std::identity{}) - pool.weight.begin());
    if (item) addReward(quest, Bean::item, item, 1);
}

// The quality comes first, since its row sets the time range and the rewards. The order of the
// dice calls is part of the result: changing it gives other quests for the same seed.
Quest drawOne(int kind, int index, Dice& dice) {
    const auto& [quality, row] = *dice.choose(rules::timeQuest, [](const auto& row) { return row.second.weight; });
    Quest quest;
    quest.set_repeat_quest_type(kind);
    quest.set_repeat_quest_index(index);
    quest.set_quest_status(TIMEOUT_QUEST_STATUS_INIT);
    quest.set_quality(quality);
    quest.set_continue_time(dice.between(row.timeMin, row.timeMax));
    addReward(quest, Bean::exp, 0, row.commanderExpPara);
    if (kind == rules::ALLIANCE_QUEST) {
        addReward(quest, Bean::loyalty, 0, row.loyalty);
        addReward(quest, Bean::funds, 0, row.found);
    } else {
        addResources(quest, row.resRewardPara, dice);
        addItem(quest, kind == rules::DAILY_QUEST ? row.materialReward : row.gemReward, dice);
    }
    return quest;
}

msg::RepeatQuestInfo& timedOf(Player& player) {
    return *player.mutable_game()->mutable_quest_info()->mutable_repeat_quest_info();
}

Quest* find(Player& player, int kind, int index) {
    for (Quest& quest : *timedOf(player).mutable_repeat_quest_bean())
        if (quest.repeat_quest_type() == kind && quest.repeat_quest_index() == index) return &quest;
    return nullptr;
}

// Returns nullptr if there is no such quest, or if a draw has replaced the one that the player saw.
template <class Req>
Quest* findMeant(Player& player, const Req& req) {
    Quest* quest = find(player, req.repeat_quest_type(), req.repeat_quest_index());
    // The request may carry the running time that the client saw. If it differs from the present
    // one, the quest has been replaced since.
    return quest && req.has_continue_time() && req.continue_time() != quest->continue_time() ? nullptr : quest;
}

// A claimed quest has the status FINISH and so counts as not begun, which lets the next draw
// replace it.
bool hasBegun(const Quest& quest) {
    return quest.quest_status() == TIMEOUT_QUEST_STATUS_DOING || quest.quest_status() == TIMEOUT_QUEST_STATUS_DONE;
}

// Draws enough for the highest VIP level, so that a new level unlocks further quests at once.
void draw(const World& world, Player& player, int kind) {
    // One set of dice serves all quests of the kind, so the number of draws rises once per call.
    Dice dice(world, player);
    for (int index = 1; index <= rules::usableQuests(kind, &std::prev(rules::svip.end())->second); ++index) {
        Quest* quest = find(player, kind, index);
        if (!quest) quest = timedOf(player).add_repeat_quest_bean();
        if (!hasBegun(*quest)) *quest = drawOne(kind, index, dice);
    }
}

void drawWhenDue(const World& world, Player& player) {
    auto now = int64_t(world.now()), last = timedOf(player).refresh_time();
    // With a last draw at 1000 and an interval of 500, calls from 1000 up to 1500 do nothing. A
    // time before 1000 draws as well, so a clock set back does not hold up the draws.
    if (now >= last && now < last + int64_t(rules::constant(rules::Constant::questRefreshTime))) return;
    timedOf(player).set_refresh_time(now);
    for (int kind : rules::timedQuestKinds) draw(world, player, kind);
}

// Returns nullptr when the VIP time is over, and otherwise looks up the level in one of two
// tables, chosen by `svip`.
const rules::VipLevel* activeVip(const World& world, const Player& player) {
    const auto& info = player.game().user_info();
    if (double(info.vip_expire_time()) <= world.now()) return nullptr;
    return (info.svip() ? rules::svip : rules::vipInfor).find(info.vip_level());
}

// Whether a draw would bring any new quest that the player can use.
bool canRenew(const World& world, const Player& player, int kind) {
    // Quests above the usable index were drawn in advance for higher levels. If just those could
    // be replaced, the draw is not worth an item.
    int usable = rules::usableQuests(kind, activeVip(world, player));
    return std::ranges::any_of(player.game().quest_info().repeat_quest_info().repeat_quest_bean(), [=](const Quest& quest) {
        return quest.repeat_quest_type() == kind && quest.repeat_quest_index() <= usable && !hasBegun(quest);
    });
}

// The index is checked too, because `draw` also makes quests beyond the player's present VIP
// level.
bool mayBegin(const World& world, const Player& player, const Quest& quest) {
    return quest.quest_status() == TIMEOUT_QUEST_STATUS_INIT &&
           quest.repeat_quest_index() <= rules::usableQuests(quest.repeat_quest_type(), activeVip(world, player));
}

const OnSync drawAtLogin{[](World& world, Player& player, msg::SyncDateResp& resp) {
    drawWhenDue(world, player);
    *resp.mutable_quest_info() = player.game().quest_info();
}};

// Answers with the timed quests after one of two draws: for all kinds if the interval is over,
// without an item, or for one kind at once, for an item.
int refresh(World& world, Player& player, const msg::GetRepeatQuestInfoRequest& req, msg::GetRepeatQuestInfoResponse& resp) {
    int kind = req.repeat_quest_type();
    if (kind == rules::ALL_TIMED_QUESTS) {
        drawWhenDue(world, player);
    } else {
        if (!std::ranges::count(rules::timedQuestKinds, kind)) return badRequest;
        if (int objection = objectionTo(world, player, kind)) return objection;
        if (!canRenew(world, player, kind)) return nothingToRenew;
        // The item is spent after all other checks, so a refused request costs nothing.
        // `refresh_time` stays as it is, so the regular draw is not put off.
        if (int result = spendItem(player, rules::refreshItemOf(kind))) return result;
        draw(world, player, kind);
    }
    resp.set_refresh_time(timedOf(player).refresh_time());
    *resp.mutable_repeat_quest_bean() = timedOf(player).repeat_quest_bean();
    return done;
}

int begin(World& world, Player& player, const msg::AcceptRepeatQuestRequest& req, msg::AcceptRepeatQuestResponse& resp) {
    int kind = req.repeat_quest_type();
    if (int objection = objectionTo(world, player, kind)) return objection;
    Quest* quest = findMeant(player, req);
    if (!quest) return noSuchQuest;
    if (!mayBegin(world, player, *quest)) return badRequest;
    // One job per kind: another quest of the kind has to wait until the first job is gone.
    if (findJob(player, rules::questJobOf(kind))) return jobRuns;
    quest->set_quest_status(TIMEOUT_QUEST_STATUS_DOING);
    // Holds the moment of the start, not of the end.
    quest->set_done_time(int64_t(world.now()));
    // The same state goes to the client and into the player's time list, so both have the same
    // times.
    auto& job = *resp.mutable_quest_block_state();
    job.set_block_enum_index(rules::questJobOf(kind));
    job.set_repeat_quest_index(quest->repeat_quest_index());
    *job.mutable_block_state() = startJob(world, double(quest->continue_time()));
    *player.mutable_game()->mutable_time_list()->add_quest_block_state() = job;
    return done;
}

int claim(World& world, Player& player, const msg::FinishRepeatQuestRequest& req, msg::FinishRepeatQuestResponse&) {
    int kind = req.repeat_quest_type();
    if (int objection = objectionTo(world, player, kind)) return objection;
    Quest* quest = findMeant(player, req);
    if (!quest) return noSuchQuest;
    // Worked out while the status is unchanged, as `mayBegin` tests for INIT. Where
    // `finishesAtOnce` allows it, a quest can be claimed without having run.
    bool atOnce = mayBegin(world, player, *quest) && rules::finishesAtOnce(kind, activeVip(world, player));
    if (quest->quest_status() != TIMEOUT_QUEST_STATUS_DONE && !atOnce) return badRequest;
    // Set before the rewards are given. The quest is then neither DONE nor INIT, so a second claim
    // is refused.
    quest->set_quest_status(TIMEOUT_QUEST_STATUS_FINISH);
    std::vector<Bean> rewards;
    for (const auto& entry : quest->quest_reward_entry()) rewards.push_back({entry.type(), entry.id(), entry.count()});
    countForQuests(player, rules::Goal::questFinished);
    giveRewards(world, player, rewards);
    return done;
}

const Handler answers[] = {{msg::REQUEST_GET_REPEAT_QUEST_INFO, refresh},
                           {msg::REQUEST_ACCEPT_REPEAT_QUEST, begin},
                           {msg::REQUEST_FINISH_REPEAT_QUEST, claim}};

}  // namespace

int objectionTo(const World& world, const Player& player, int timedKind) {
    if (timedKind == rules::ALLIANCE_QUEST && !allianceOf(player)) return noAlliance;
    // The very moment of expiry already counts as over, as in `activeVip`.
    bool vipIsOver = double(player.game().user_info().vip_expire_time()) <= world.now();
    return timedKind == rules::VIP_QUEST && vipIsOver ? int(vipOver) : int(done);
}

}  // namespace server
