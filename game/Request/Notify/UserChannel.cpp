// Pushes to the player alone: marches, radar, alliance, commander, and things received.
#include "game/Core/CCTranslater.h"
#include "game/Core/RewardTip.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/Hooks.h"
#include "game/Data/ItemData.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/Request/Notify/Channels.h"
#include "game/Request/Notify/ReinforceTip.h"
#include "game/Request/Pushes.h"
#include "proto/push.pb.h"
#include "proto/user.pb.h"
#include "rules/Alliance.h"
#include "rules/Constants.h"
#include "rules/WorldMap.h"

using namespace CALLBACK_TYPE;

namespace RequestNotifyManager {

namespace {

std::string fullName(const msg::UserAllianceInfo& alliance) { return getAbbr(alliance.abbr()) + alliance.name(); }

// Called with every push to the player, so 0 must mean that nobody was expelled. An id other than
// that of the current alliance is ignored too: with id 5 while the player is in alliance 8,
// nothing is cleared.
void kicked(int64_t allianceId) {
    if (!allianceId || allianceId != AllianceDataHelper::getAllianceId()) return;
    // The name has to be read before clear(), since the toast needs it afterwards.
    std::string alliance = AllianceDataHelper::getAllianceFullName();
    Hooks::removeAlliPanel();
    AllianceDataHelper::clear();
    RewardTip(rules::Notice::expelled, alliance);
    Pushes::tell(ALLI_KICKED);
}

void dismissed() {
    RewardTipDialog::add(GetLanByKey("联盟解散"), GetLanByKey("联盟解散了,您可以自己创建联盟或者再加入其他联盟."),
                         "commonIcon_manage_9.png");
    AllianceDataHelper::clear();
    Hooks::removeAlliPanel();
}

void invited(int num) {
    NotifyModifyNum::updateInviteNum(num);
    RewardTipDialog::add(GetLanByKey("联盟邀请"), GetLanByKey("有新的联盟邀请您加入,快去看看吧."), "commonIcon_alli_4.png");
    Pushes::tell(ALLI_INVITE);
}

void updateUserAllianceLevel(int rank) {
    // A rank without a row in the rules shows an empty name, but is still stored.
    const auto* known = rules::allianceRankDetails.find(rank);
    RewardTip(rules::Notice::ownRank, known ? GetLanByKey(known->rankName) : "");
    AllianceDataHelper::setUserAlliLevel(rank);
}

// Keeps the radar data in step with the marches against the city and those in conflict. In each
// step the data changes before the subscribers are called, so that a screen which reads the radar
// again gets the new state.
void hearRadar(const msg::UserNotifyMessageResp& news) {
    using RadarDataHelper::removeRadarData, RadarDataHelper::updateRadarData;
    if (news.modify_defends_size()) {
        updateRadarData(news.modify_defends(), WarningType::defend);
        ReinforceTip::modifyReinforceMem(news.modify_defends());
        Pushes::tell(MODIFY_RADAR_WARNING, news.modify_defends());
    }
    if (news.lose_defendes_size()) {
        removeRadarData(news.lose_defendes(), WarningType::defend);
        Pushes::tell(CANCEL_RADAR_WARNING, news.lose_defendes());
    }
    // Unlike the other lists here, these two are not checked for being empty. Their subscribers
    // are therefore called with every push to the player, even if no conflict has changed.
    updateRadarData(news.conflict_marches(), WarningType::conflict);
    Pushes::tell(CONFLICT_MARCHES_RADAR, news.conflict_marches());
    updateRadarData(news.modify_conflict_marches(), WarningType::conflict);
    Pushes::tell(MODIFY_CONFLICT_MARCHES_RADAR, news.modify_conflict_marches());
    if (news.lose_conflict_marches_size()) {
        removeRadarData(news.lose_conflict_marches(), WarningType::conflict);
        Pushes::tell(CANCEL_CONFLICT_MARCHES_RADAR, news.lose_conflict_marches());
    }
}

// Applies the login rewards and the free casino games of a new day.
void updateLogin(const msg::UserLoginRewardInfo& rewards) {
    // The number of days comes from the game's rules, not from the push; the other values are
    // taken from the push.
    UserData::edit().set_free_casino_interival_days(rules::constant(rules::Constant::dailyFreeCasinoTime));
    UserData::setClaimedRewardLevel(rewards.claim_reward_level());
    UserData::setMaxClaimedRewardLevel(rewards.max_claim_reward_level());
    UserData::setContinuesDays(rewards.continuos_days());
    UserData::syncLastClaimRewardTime();
    Pushes::tell(LOGIN_REWARD);
}

// Updates the city's position. If the city had to leave the forbidden zone after a lost battle, a toast says so.
void moveCity(const msg::Point& place) {
    constexpr double JUST_NOW = 10;
    // A defeat counts as the cause only if it is less than 10 seconds old: one from 4 seconds ago
    // does, one from 12 seconds ago does not. The record comes from syncBattleResults(), which has
    // to run first when battle and move arrive together.
    bool beaten = !UserData::info().last_defend_victory() &&
                  System::getEpochTime() - double(UserData::info().last_defend_time()) < JUST_NOW;
    // Tests the old position, so this must stay above setUserPosition().
    if (beaten && rules::Place(UserData::getUserPosition()).isForbidden())
        RewardTipDialog::add(GetLanByKey("战斗失败"), GetLanByKey("城市在军事禁区内战败,已被转移到其他地方."),
                             "commonIcon_tip_13.png");
    UserData::setUserPosition(place);
}

// Skips the call for an empty list, so that subscribers are not woken by pushes that do not
// concern them.
void tellSome(auto kind, const auto& list) {
    if (!list.empty()) Pushes::tell(kind, list);
}

}  // namespace

// Replaces the player's membership, then fills in what belongs to the new alliance: its data, help
// requests, counters and rallies. The caller must have checked that the alliance id is not 0, and
// calls the subscribers afterwards.
void updateNewAllianceInfo(const msg::NewAllianceInfo& joined) {
    const auto& membership = joined.join_alliance_info();
    Hooks::removeAlliPanel();
    UserAllianceData::getData() = membership;
    // The gold is added locally and the flag is cleared at once, so joining a second alliance does
    // not add it again.
    if (UserData::info().first_alliance()) {
        UserData::increaseGold(rules::FIRST_ALLIANCE_GOLD);
        UserData::edit().set_first_alliance(false);
        Hooks::openAllianceTipPanel(membership.name());
    }
    for (const auto& alliance : joined.alliances()) AllianceDataHelper::setAllianceData(alliance);
    if (!joined.alliances_size()) AllianceDataHelper::init();
    // A player who enters with the leader's rank is taken for the founder; any other rank shows
    // the text for joining.
    bool founded = membership.level() == UserAllianceData::RANK_LEADER;
    RewardTip(founded ? rules::Notice::allianceFounded : rules::Notice::allianceJoined, fullName(membership));

    const auto& affairs = joined.join_alliance_data();
    AllianceHelpHelper::syncTotalHelpInfo(affairs.helps());
    NotifyModifyNum::setGiftNum(affairs.gift_num());
    NotifyModifyNum::setCommentNum(affairs.comment_num_info().unread_comment_num());
    UserAllianceData::setReadCommentId(affairs.comment_num_info().read_comment_id());
    NotifyModifyNum::setApplyNum(affairs.apply_num());
    // Open invitations no longer matter after joining. If the same push also has an invite count,
    // invited() applies it later.
    NotifyModifyNum::setInviteNum(0);
    // Rallies by the alliance and rallies against it are kept in separate stores, so the two lists
    // must not be mixed.
    for (const auto& rally : affairs.rallies()) RallyDataHelper::rallies().sync(rally);
    for (const auto& rally : affairs.defend_rallies()) RallyDataHelper::defendRallies().sync(rally);
}

// One push can carry many unrelated parts, and a part that is absent reads as 0 or as an empty
// list. The parts are applied from top to bottom, and some depend on earlier ones, so the order
// must be kept.
void onUserPush(const msg::UserNotifyMessageResp& news) {
    Pushes::tell(USER_MY_MARCH, news.my_march());
    if (news.defends_size()) {
        RadarDataHelper::updateRadarData(news.defends(), WarningType::defend);
        ReinforceTip::newReinforceMem(news.defends());
        Pushes::tell(USER_DEFENDS, news.defends());
    }
    // These march lists are passed on even when empty; the toast function simply finds no rows
    // then.
    ReinforceTip::receiveBackReinforceMem(news.lose_march());
    Pushes::tell(USER_LOSE_MARCH, news.lose_march());
    Pushes::tell(USER_MODIFY_MARCH, news.modified_march());

    if (news.has_new_alliance_info()) {
        // With an id of 0 no membership is written, yet the subscribers are still called and the
        // chat is still joined.
        int64_t id = news.new_alliance_info().join_alliance_info().id();
        if (id) {
            updateNewAllianceInfo(news.new_alliance_info());
            Hooks::changeCityNameForChangeAlliance(id);
        }
        Pushes::tell(ALLI_NEW);
        Hooks::joinChat(2);
    }
    // Compares with the alliance that is current now, after any new alliance of this push has been
    // applied.
    kicked(news.kicked_alliance_id());
    if (news.alliance_dismiss()) dismissed();
    if (news.new_alliance_lv()) updateUserAllianceLevel(news.new_alliance_lv());
    if (news.invite_num()) invited(news.invite_num());

    if (news.has_hero_info()) {
        CommaderData::updateHeroData(news.hero_info());
        Pushes::tell(HERO, news.hero_info());
    }
    tellSome(PRISONHERO, news.prison_hero());
    if (news.has_user_chat_room_token_result()) Pushes::tell(CHAT_TOKEN, news.user_chat_room_token_result());
    hearRadar(news);
    // Must come before moveCity(), which needs the outcome of the latest defence, and before the
    // subscribers get the same battles, so that they find troops and traps already reduced.
    syncBattleResults(news.battle_results());
    tellSome(RELEASE_CITY_PRISONHERO, news.battle_results());
    if (news.has_user_login_reward_info()) updateLogin(news.user_login_reward_info());
    if (news.has_new_position()) moveCity(news.new_position());
    // The item number is used directly as the resource index, whereas onBeansPush() first
    // subtracts Bean::gold.
    for (const auto& resource : news.receive_resources())
        UserData::increaseResource(resource.item(), double(resource.item_num()));
    tellSome(CHANGE_PRISONHERO, news.prison_changes());
    if (news.has_executed_player_info()) Pushes::tell(EXECUTED_HERO, news.executed_player_info());
    ReinforceTip::ReinforceMemArrived(news.new_reinforces());
    ReinforceTip::recallReinforceMem(news.recall_reinforces());
    // Shows one toast however many comments have arrived.
    if (news.new_comments_size()) {
        RewardTip(rules::Notice::postReceived);
        UserData::updateCommentNum(news.new_comments());
        Pushes::tell(USER_NEW_COMMENT, news.new_comments());
    }
    // Items are credited before the remaining subscribers run, so their screens can already count
    // them.
    for (const auto& item : news.receive_items()) ItemData::increaseItemByType(item.item(), item.item_num());
    tellSome(TAXES, news.taxes());
    tellSome(PLATFORM_RECEIVER_GIFT, news.social_gift_info());
    tellSome(PLATFORM_IS_MASTER, news.social_tobe_master_info());
    tellSome(PLATFORM_SOCIAL_USERINFO, news.social_user_info());
}

}  // namespace RequestNotifyManager
