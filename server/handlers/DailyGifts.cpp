// Rewards for playing: the chest and the free spin of each day, VIP points, and a series of mystery gifts.
#include <algorithm>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Reward.h"
#include "rules/Buildings.h"
#include "rules/Dates.h"
#include "rules/Prizes.h"
#include "rules/Vip.h"
#include "server/Account.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "state/prizes.pb.h"

namespace server::dailyGifts {

namespace {

int64_t today(const World& world) { return int64_t(world.now()) / rules::DAY; }

const rules::DailyChest& chestOf(const Player& player) {
    return rules::loginDailyReward.at(std::max(1, maxLevel(player, rules::BUILDING_ID_STRONG_HOLD)));
}

// Counts the day's first login, and renews the daily chest; a milestone adds a claim. Returns false if it was not the first.
bool countLogin(World& world, Player& player) {
    auto& prizes = *player.MutableExtension(state::prizes);
    prizes.set_watched_day(today(world));
    if (prizes.login_day() >= today(world)) return false;
    auto& info = *player.mutable_game()->mutable_user_info();
    info.set_continuos_days(prizes.login_day() + 1 == today(world) ? info.continuos_days() + 1 : 1);
    info.set_claimed_reward_level(0);
    int claims = chestOf(player).claimTimes;
    if (rules::isMilestone(info.continuos_days())) ++claims;
    info.set_max_claimed_reward_level(claims);
    info.set_last_claim_reward_time(int64_t(world.now()));
    prizes.set_login_day(today(world));
    prizes.set_gifts_today(0);
    return true;
}

// A prepared player whose file has the state of the daily chest counts as logged in today.
const OnArrival prepared{[](World& world, Player& player) {
    auto& prizes = *player.MutableExtension(state::prizes);
    if (player.game().user_info().has_max_claimed_reward_level() && !prizes.has_login_day()) prizes.set_login_day(today(world));
    if (prizes.has_login_day() && !prizes.has_vip_day()) prizes.set_vip_day(prizes.login_day());
}};

const OnSync login{[](World& world, Player& player, msg::SyncDateResp& resp) {
    countLogin(world, player);
    const auto& info = player.game().user_info();
    auto& told = *resp.mutable_user_info();
    told.set_continuos_days(info.continuos_days());
    told.set_claimed_reward_level(info.claimed_reward_level());
    told.set_max_claimed_reward_level(info.max_claimed_reward_level());
    told.set_last_claim_reward_time(info.last_claim_reward_time());
}};

void giveFreeSpin(World& world, Player& player) {
    auto& prizes = *player.MutableExtension(state::prizes);
    if (prizes.free_spin_day() >= today(world)) return;
    prizes.set_free_spin_day(today(world));
    player.mutable_game()->mutable_user_info()->set_free_casino_interival_days(
        rules::constant(rules::Constant::dailyFreeCasinoTime));
}

const OnSync freeSpin{[](World& world, Player& player, msg::SyncDateResp& resp) {
    giveFreeSpin(world, player);
    resp.mutable_user_info()->set_free_casino_interival_days(player.game().user_info().free_casino_interival_days());
}};

// Gives VIP points for the first login of a day, and more after several days in a row.
const OnLogin vipPoints{[](World& world, Player& player) {
    auto& prizes = *player.MutableExtension(state::prizes);
    if (prizes.vip_day() >= today(world)) return;
    countLogin(world, player);
    prizes.set_vip_day(today(world));
    auto& info = *player.mutable_game()->mutable_user_info();
    int days = std::clamp(info.continuos_days(), 1, int(rules::loginReward.size()));
    rules::addVipPoints(info, rules::loginReward.at(days).points, world.now());
}};

// Returns when `passMidnight` is due: at the end of the last day on which the player was seen, or 0 for never.
double nextMidnight(const Player& player) {
    const auto& prizes = player.GetExtension(state::prizes);
    return prizes.has_watched_day() ? double((prizes.watched_day() + 1) * rules::DAY) : 0;
}

// Counts the new day as one with a login if the player is connected.
void passMidnight(World& world, Player& player) {
    if (!world.isConnected(idOf(player))) return player.MutableExtension(state::prizes)->clear_watched_day();
    bool hasSlept = world.realNow() >= world.now() + rules::DAY;  // the computer slept through the whole new day
    if (hasSlept) return player.MutableExtension(state::prizes)->set_watched_day(today(world));
    if (!countLogin(world, player)) return;
    giveFreeSpin(world, player);  // the client adds it together with the new chest
    const auto& info = player.game().user_info();
    msg::UserNotifyMessageResp news;
    news.mutable_user_login_reward_info()->set_claim_reward_level(0);
    news.mutable_user_login_reward_info()->set_max_claim_reward_level(info.max_claimed_reward_level());
    news.mutable_user_login_reward_info()->set_continuos_days(info.continuos_days());
    world.push(idOf(player), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}

const Timer midnight{nextMidnight, passMidnight};

int claim(World& world, Player& player, const msg::ClaimLoginRewardReq&, msg::ClaimLoginRewardResp& resp) {
    auto& info = *player.mutable_game()->mutable_user_info();
    if (info.claimed_reward_level() >= info.max_claimed_reward_level()) return rewardClaimed;
    info.set_claimed_reward_level(info.claimed_reward_level() + 1);
    const auto& rewards = chestOf(player).rewards;
    const auto& drawn = rewards[rules::pickWeighted(rewards, world.random())];
    int days = info.continuos_days();
    bool last = info.claimed_reward_level() == info.max_claimed_reward_level();
    rules::Amount item =
        last && rules::isMilestone(days) ? rules::nextMilestone(days - 1).reward : rules::Amount{drawn.id, drawn.num};
    give(world, player, {.items = {item}});
    resp.set_item_id(item.id);
    resp.set_item_amount(int(item.num));
    resp.set_claimed_reward_level(info.claimed_reward_level());
    return done;
}

int mysteryGift(World& world, Player& player, const msg::OnLineRewardRequest& req, msg::OnLineRewardResponse& resp) {
    constexpr int COLLECT = 2;
    auto& prizes = *player.MutableExtension(state::prizes);
    if (req.request_type() == COLLECT) {
        if (!prizes.has_gift_item() || world.now() < double(prizes.gift_time())) return notDueYet;
        give(world, player, {.items = {{prizes.gift_item(), 1}}});
        prizes.clear_gift_item();
        prizes.set_gifts_today(prizes.gifts_today() + 1);
    }
    if (!prizes.has_gift_item()) {
        const auto& next = rules::onlineReward.at(std::min(prizes.gifts_today() + 1, int(rules::onlineReward.size())));
        prizes.set_gift_item(next.rewards[rules::pickWeighted(next.rewards, world.random())].id);
        prizes.set_gift_time(int64_t(world.now()) + next.wait);
    }
    resp.set_reward_item(prizes.gift_item());
    resp.set_reward_time(prizes.gift_time());
    return done;
}

const Handler chest{msg::REQUEST_CLAIM_CONTINOUS_REWARD, claim};
const Handler gift{msg::REQUEST_RANDOM_REWARD, mysteryGift};

}  // namespace

}  // namespace server::dailyGifts
