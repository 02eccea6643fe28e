// Rewards for the first invitation, the number of friends, the choice of a referrer, and the growth of players who have one.
#include <algorithm>
#include <array>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Social.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"
#include "rules/GoldMine.h"
#include "server/Deeds.h"
#include "server/Handler.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "server/quests/Quests.h"
#include "server/social/Social.h"

namespace server::referral {

namespace {

using rules::Constant;

int centerLevel(const Player& player) { return maxLevel(player, rules::BUILDING_ID_STRONG_HOLD); }
// Gives a birth id, not a user id, and 0 when the player has no referrer, so callers can also use
// it as a condition.
int64_t referrerOf(const Player& player) { return player.game().user_info().master_birth_id(); }

// The link is stored on the apprentice alone, so this goes through the whole world each time. A
// player without a referrer is left out before the comparison, or he would match a referrer whose
// birth id is 0. The pointers lead to the world's own players, not to copies.
std::vector<const Player*> apprenticesOf(const World& world, const Player& referrer) {
    std::vector<const Player*> apprentices;
    for (auto& [id, other] : world.all())
        if (referrerOf(other) && referrerOf(other) == birthIdOf(referrer)) apprentices.push_back(&other);
    return apprentices;
}

// Gives gold, and notifies the client, since the answers do not contain it.
int giveGold(World& world, Player& player, Constant amount) {
    int gold = rules::constant(amount);
    giveRewards(world, player, std::array{rules::Bean{rules::Bean::gold, 0, gold}});
    // Returned so that the letter about the reward can name the same number.
    return gold;
}

// Gives the reward of the level `wanted`. The levels of a table must be claimed in order.
int claim(World& world, Player& player, const rules::Table<rules::SocialReward>& table, int claimed, int wanted, bool earned) {
    // A level at or below `claimed` is refused first, so a repeated request gets another answer
    // than one that comes too early. With 2 claimed and 3 next in the table, a request for 2 is
    // already claimed, 4 is not earned, and 3 is given if `earned` holds. The new level is not
    // stored here, as each caller keeps it in a different field.
    if (wanted <= claimed) return referralClaimed;
    if (wanted != rules::nextRewardLevel(table, claimed) || !earned) return referralNotEarned;
    give(world, player, {.items = table.at(wanted).reward});
    return done;
}

int invite(World& world, Player& player, const msg::InviteSocialAccountReq& req, msg::CommonResponse&) {
    auto& info = *player.mutable_game()->mutable_user_info();
    if (!isBound(player)) return notBound;
    if (req.platform_ids().empty()) return badRequest;
    // A later invitation succeeds but brings nothing. The field is used as a flag here, not as a
    // count.
    if (info.social_invite_amount()) return done;
    info.set_social_invite_amount(1);
    // The gold is given while the arguments are built, so before the letter goes out.
    sendMail(world, idOf(player), MailKind::firstInvitation, {giveGold(world, player, Constant::firstInviteReward)});
    tellDeed(world, player, {Deed::invited});
    return done;
}

int countFriends(World& world, Player& player, const msg::unloadSocialFriendAmountReq& req, msg::CommonResponse&) {
    auto& info = *player.mutable_game()->mutable_user_info();
    if (!isBound(player)) return notBound;
    // The client reports the number, but it may not exceed the friends known to the server.
    if (req.friend_amount() > int(friendsOf(world, socialIdOf(player)).size())) return badRequest;
    // The highest report is kept: after 8, a report of 5 leaves 8. Losing friends therefore does
    // not take away a milestone that was reached.
    info.set_social_friend_amount_history_max(std::max(info.social_friend_amount_history_max(), req.friend_amount()));
    return done;
}

int claimMilestone(World& world, Player& player, const msg::GetSocialInviteGrowthRewardReq& req, msg::CommonResponse&) {
    auto& info = *player.mutable_game()->mutable_user_info();
    const auto* row = rules::friendsNumberReward.find(req.reward_level());
    // With a `numberEnd` of 10, a highest count of 10 is enough and 9 is not. A level missing from
    // the table has no row to compare with, and counts as not earned.
    int result = claim(world, player, rules::friendsNumberReward, info.social_friend_amount_reward_level(), req.reward_level(),
                       row && info.social_friend_amount_history_max() >= row->numberEnd);
    info.set_social_friend_amount_reward_level(req.reward_level());
    return result;
}

int chooseReferrer(World& world, Player& player, const msg::SelectMasterReq& req, msg::CommonResponse&) {
    const Player* referrer = findByBirthId(world, req.master_birth_id());
    if (!isBound(player)) return notBound;
    if (referrerOf(player)) return hasReferrer;
    // Must come before the count of apprentices, which dereferences the referrer.
    if (!referrer || referrer == &player) return noSuchReferrer;
    // With a limit of 5, a player who has 4 apprentices can get a fifth, but not a sixth.
    if (int(apprenticesOf(world, *referrer).size()) >= rules::constant(Constant::referralsNumberLimit)) return tooManyApprentices;
    // From here on apprenticesOf includes the player, and another choice ends at hasReferrer
    // above.
    player.mutable_game()->mutable_user_info()->set_master_birth_id(req.master_birth_id());
    sendMail(world, idOf(player), MailKind::referrerChosen,
             {nameOf(*referrer), giveGold(world, player, Constant::referralReward)});
    sendMail(world, idOf(*referrer), MailKind::becameReferrer, {nameOf(player)});
    msg::UserNotifyMessageResp news;
    auto& entry = *news.add_social_tobe_master_info();
    entry.set_user_id(idOf(player));
    *entry.mutable_apprentice_user_info() = socialInfoOf(player);
    world.push(idOf(*referrer), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
    // The deed is credited to the referrer, not to the player who chose him. He is fetched again
    // because the pointer above is const.
    tellDeed(world, *world.editPlayer(idOf(*referrer)), {Deed::referred});
    return done;
}

int listApprentices(World& world, Player& player, const msg::GetApprenticesReq&, msg::CommonSocialUserInfoResp& resp) {
    for (const Player* apprentice : apprenticesOf(world, player)) *resp.add_social_user_infos() = socialInfoOf(*apprentice);
    return done;
}

int claimOwn(World& world, Player& player, const msg::GetApprenticeRewardReq& req, msg::GetSocialRewardResp&) {
    auto& info = *player.mutable_game()->mutable_user_info();
    if (!referrerOf(player)) return hasNoReferrer;
    // Earned by the player's own stronghold: at level 6 the reward of level 6 is within reach,
    // that of level 7 is not.
    int result = claim(world, player, rules::claimOneselfReward, info.referral_growth_reward_level(), req.reward_level(),
                       req.reward_level() <= centerLevel(player));
    info.set_referral_growth_reward_level(req.reward_level());
    return result;
}

int claimForApprentice(World& world, Player& player, const msg::GetMasterRewardReq& req, msg::GetSocialRewardResp&) {
    const Player* apprentice = findByBirthId(world, req.apprentice_birth_id());
    if (!apprentice || referrerOf(*apprentice) != birthIdOf(player)) return noSuchApprentice;
    // The claimed level is kept on the apprentice, not on the referrer, so each apprentice brings
    // a series of rewards of his own.
    auto& counts = *world.editPlayer(idOf(*apprentice))->MutableExtension(state::social)->mutable_counts();
    // The apprentice's stronghold decides, but the reward goes to the player who asks.
    int result = claim(world, player, rules::claimOthersReward, counts.current_reward_level(), req.reward_level(),
                       req.reward_level() <= centerLevel(*apprentice));
    counts.set_current_reward_level(req.reward_level());
    return result;
}

// Gives nothing itself: the letters announce rewards that are fetched through claimOwn and
// claimForApprentice.
const OnDeed tellOfGrowth{[](World& world, Player& player, const Deed& deed) {
    if (deed.kind != Deed::built || deed.id != rules::BUILDING_ID_STRONG_HOLD) return;
    const Player* referrer = findByBirthId(world, referrerOf(player));
    if (!referrer) return;
    // A level whose row has an empty reward brings no letter. The two tables are checked apart, so
    // one of the two players may get a letter without the other.
    if (const auto& own = rules::claimOneselfReward.at(deed.level).reward; !own.empty())
        sendMail(world, idOf(player), MailKind::ownGrowthReward, {deed.level, rewardRecord(own)});
    if (const auto& his = rules::claimOthersReward.at(deed.level).reward; !his.empty())
        sendMail(world, idOf(*referrer), MailKind::referredGrowthReward, {nameOf(player), deed.level, rewardRecord(his)});
    // Sent with or without a letter, so that the referrer's client learns the apprentice's new
    // state.
    msg::UserNotifyMessageResp news;
    *news.add_social_user_info() = socialInfoOf(player);
    world.push(idOf(*referrer), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}};

// The requests are named after the one who receives: the apprentice reward is claimed by the
// apprentice himself, the master reward by his referrer.
const Handler answers[] = {
    {msg::REQUEST_INVITE_SOCIAL_ACCOUNT, invite},
    {msg::REQUEST_UNLOAD_SOCIAL_FRIEND_AMOUNT, countFriends},
    {msg::REQUEST_GET_SOCIAL_INVITE_GROWTH_REWARD, claimMilestone},
    {msg::REQUEST_SELECT_MASTER, chooseReferrer},
    {msg::REQUEST_GET_APPRENTICES, listApprentices},
    {msg::REQUEST_GET_APPRENTICE_REWARD, claimOwn},
    {msg::REQUEST_GET_MASTER_REWARD, claimForApprentice},
};

}  // namespace

}  // namespace server::referral
