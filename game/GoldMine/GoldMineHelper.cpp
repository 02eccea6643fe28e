/*
 * Sends the requests about gold, friends, gifts and referrals and books the answers in `UserData`
 * and `PlatformData`. While the game loads, `listen` registers the pushes, and `start` fetches the
 * social records, gifts and apprentices in the background. Claims and gifts change the local data
 * in the callback for the answer, not when the player taps. Friends take two steps: `askPhone`
 * gets their ids from the social network, then `getUserList` asks the server for the players among
 * them. Callbacks run later, so they hold copies of ids and records.
 */
#include "game/GoldMine/GoldMineHelper.h"

#include <algorithm>
#include <map>

#include "game/Common/Goods.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/LooseJson.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AccountFile.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/GoldMine/PlatformData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Building.h"
#include "proto/requests/Social.h"
#include "proto/social.pb.h"
#include "proto/user.pb.h"
#include "rules/GoldMine.h"
#include "rules/Results.h"

namespace Phone = platform::Phone;
using CALLBACK_TYPE::List, RequestHelper::sendInBackground, RequestHelper::sendRequest;

namespace GoldMineHelper {

namespace {

// Seconds in which the tapped button returns to its size before the phone shows a window of its own.
constexpr double HOST_DELAY = .2;

Loaded<Pushes> pushes;
Loaded<Timers> timers;

// Adds the items to the local stock and shows them. It sends nothing itself: the claims call it
// from the callback for the server's answer, so call it once per accepted claim.
void takeReward(const rules::SocialReward& row) {
    for (const auto& item : row.reward) ItemData::increaseItemByType(item.id, item.num);
    RewardTip(rules::Notice::reward, listOf(row.reward));
}

// A wanted level of 0 means that there is nothing to claim and gives false without a dialog. If 10
// is wanted at level 8, the player is told and the result is false; at level 10 it is true.
bool isReached(int wanted, int level) {
    if (wanted > level) commonDialog2(GetLanByKey("提示"), GetLanByKey("等级未到"));
    return wanted && wanted <= level;
}

// `record` is a function and is called when the answer arrives, so no reference to the record is
// held while waiting. An empty answer leaves the record as it was.
void getSocialUserInfo(int64_t birthId, msg::SocialUserInfo& (*record)()) {
    msg::getSocialUserInfoReq req;
    req.set_birth_id(birthId);
    auto book = [record](const msg::CommonSocialUserInfoResp& resp) {
        if (!resp.social_user_infos().empty()) record() = resp.social_user_infos(0);
    };
    sendInBackground(msg::REQUEST_GET_SOCIAL_USER_INFO, req, {.onData = book});
}

// Both ways to bind an account send this same request. It reads the account from `PlatformData`,
// so that must be up to date before the call. An account without a picture sends NO_PICTURE in
// place of an empty address.
msg::BindSocialRelationShipsReq binding() {
    std::string url = PlatformData::getPlatformPicturUrl();
    auto req = fromPlayer<msg::BindSocialRelationShipsReq>();
    req.set_platform_type(rules::SOCIAL_PLATFORM);
    req.set_platform_id(PlatformData::getBindPlatformSocialId());
    req.set_is_bind(true);
    req.set_platform_url(url.empty() ? rules::NO_PICTURE : url);
    return req;
}

// The account is kept in two places, and both must be cleared together.
void forgetAccount() {
    PlatformData::savePlatformInfo({});
    AccountFile::setLink("");
}

// Tries to bind the phone's social account again, and drops it if the server says that it is bound to another player.
void askWhoseAccount() {
    const std::string socialId = PlatformData::getBindPlatformSocialId();
    if (socialId.empty()) return;
    // The result tells the sender whether the error is dealt with. That holds for a taken account
    // alone; other errors leave the account in place and are passed back as not handled.
    auto isTaken = [](int result) {
        if (result == rules::accountTaken) forgetAccount();
        return result == rules::accountTaken;
    };
    // The callback holds the id that was sent, so the link is set to the account the server
    // confirmed, even if the phone's account has changed since.
    sendInBackground(msg::REQUEST_BIND_SOCIAL_RELATIONSHIPS, binding(),
                     {.onData = [socialId](auto&) { AccountFile::setLink(socialId); }, .isHandled = isTaken});
}

// `askWhoseAccount` only sends its request here. The next lines do not wait for the answer and
// work with the account known at this moment.
void start(const msg::SyncDateResp&) {
    const auto& player = UserData::info();
    askWhoseAccount();
    if (PlatformData::isBindPlatform()) getSocialUserInfo(player.birth_id(), PlatformData::getSocialUserInfos);
    // A birth id of 0 means that the player has no referrer yet, so there is nobody to ask for.
    if (player.master_birth_id()) getSocialUserInfo(player.master_birth_id(), PlatformData::getSocialOtherUserInfos);
    getFreeGiftList();
    getApprentices();
}

void listen(const msg::SyncDateResp&) {
    PlatformData::downloadUrl();
    pushes->on(CALLBACK_TYPE::PLATFORM_RECEIVER_GIFT, [](const List<msg::SocialGiftInfo>& gifts) {
        auto& known = PlatformData::getFreeGiftList();
        // A pushed gift may already be in the list that `getFreeGiftList` loaded, so the instance
        // id decides whether it is new.
        for (const auto& gift : gifts)
            if (!std::ranges::count(known, gift.instance_id(), &msg::SocialGiftInfo::instance_id)) known.push_back(gift);
    });
    // This push wraps the apprentice in an entry, while the next one brings the bare record. Both
    // end in `updateStudent`.
    pushes->on(CALLBACK_TYPE::PLATFORM_IS_MASTER, [](const List<msg::SocialTobeMasterInfo>& entries) {
        for (const auto& entry : entries) PlatformData::updateStudent(entry.apprentice_user_info());
    });
    pushes->on(CALLBACK_TYPE::PLATFORM_SOCIAL_USERINFO, [](const List<msg::SocialUserInfo>& apprentices) {
        for (const auto& apprentice : apprentices) PlatformData::updateStudent(apprentice);
    });
}

const LoadFunction listening{LoadFunction::NEWS, listen}, starting{LoadFunction::NEWS, start, true};

// --- requests to the phone

// Asks the social network. `done` gets an error text or the ids in the answer, unless the account has changed.
void askPhone(const std::string& method, Phone::Arguments arguments,
              std::function<void(const std::string&, std::vector<std::string>)> done) {
    // Remembers the account that the question is about, to compare it when the answer arrives.
    std::string account = PlatformData::getBindPlatformSocialId();
    std::string address = PlatformData::reachable(PlatformData::networkUrl("people/" + account + "/friends"));
    // The copying capture also copies what the reference `method` refers to, so the later call
    // does not depend on the caller's string.
    timers->once(HOST_DELAY, [=] {
        Phone::askSocialNetwork(method, arguments, address, [=](const std::string& failure, const std::string& people) {
            std::vector<std::string> ids;
            // Entries without an id are skipped, so the list can be shorter than the answer.
            for (LooseJson person : LooseJson::parse(people).elements())
                if (person["id"]) ids.push_back(person["id"].text());
            // The ids are friends of the account that asked. After a change of account they would
            // end up in the list of the wrong one.
            if (account == PlatformData::getBindPlatformSocialId()) done(failure, std::move(ids));
        });
    });
}

// The local number changes only with the answer, so it does not run ahead of the server's if the
// request fails.
void setHistoryMaxNum(int count) {
    auto req = fromPlayer<msg::unloadSocialFriendAmountReq>();
    req.set_friend_amount(count);
    sendInBackground(msg::REQUEST_UNLOAD_SOCIAL_FRIEND_AMOUNT, req,
                     {.onData = [count](auto&) { UserData::edit().set_social_friend_amount_history_max(count); }});
}

void getUserList(Done done, Failed failed) {
    msg::FilterSocialUserInfoReq req;
    for (const std::string& id : PlatformData::getPlatformFriends()) req.add_face_book_platform_ids(id);
    auto book = [](const msg::CommonSocialUserInfoResp& resp) {
        // The map removes duplicates and sorts by birth id, and the player's own entry is erased.
        // Its pointers lead into the answer, which is enough here because the users are copied
        // before the callback ends.
        std::map<int64_t, const msg::SocialUserInfo*> byBirthId;
        for (const auto& user : resp.social_user_infos()) byBirthId[user.birth_id()] = &user;
        byBirthId.erase(UserData::info().birth_id());
        // Empties the stored list and binds `playing` to it, so that nobody from an earlier answer
        // remains.
        auto& playing = PlatformData::getGameUserList() = {};
        for (auto [birthId, user] : byBirthId) playing.push_back(*user);
        // The maximum only grows: with 12 on record, 15 friends in the game send 15, while 10 send
        // nothing.
        if (int(playing.size()) > UserData::info().social_friend_amount_history_max()) setHistoryMaxNum(int(playing.size()));
    };
    sendRequest(msg::REQUEST_FILTER_SOCIAL_USER_INFO, req, {.onData = book, .onView = done, .onError = std::move(failed)});
}

// Two failures of the phone have a text of their own: no account is bound, or the bound account
// differs from the one logged in. Anything else gets the general text.
std::string whyNoFriends(const std::string& failure) {
    if (failure == "QV_PLATFORM_GET_FBLIST_UNBIND") return GetLanByKey("获取FB好友列表,但是此账号并没有绑定FB");
    if (failure == "QV_PLATFORM_GET_FBLIST_UNSAME") return GetLanByKey("获取FB好友列表,登陆FB验证的账号和当前绑定账号不符");
    return GetLanByKey("获取好友列表失败");
}

}  // namespace

void collectGold() {
    // The amount and the time of collection both come from the server's answer; nothing is
    // calculated here.
    auto book = [](const msg::GetGoldFromBuildResp& resp) {
        UserData::edit().set_last_collect_gold_time(resp.last_collect_gold_time());
        UserData::increaseGold(resp.gold());
    };
    sendRequest(msg::REQUEST_GET_GOLD_FROM_BUILD, fromPlayer<msg::GetGoldFromBuildReq>(), {.onData = book});
}

void bindPlatform(Done done) {
    // The stored ids belong to the previous account. With the list empty, the next `getFriends`
    // asks the phone again.
    PlatformData::getPlatformFriends().clear();
    auto book = [done](auto&) {
        PlatformData::downloadUrl();
        done();
    };
    // Without a connection nothing is known about the account, so it is kept for another try. Any
    // other error drops it.
    auto refused = [](int result) {
        if (result != RequestHelper::noConnection) forgetAccount();
    };
    sendRequest(msg::REQUEST_BIND_SOCIAL_RELATIONSHIPS, binding(), {.onData = book, .onError = atAnyTime(refused)});
}

void getFriends(Done done, Failed failed) {
    // If the ids are already known, the phone is not asked again, but the server still is, since
    // friends may have joined the game in the meantime.
    if (!PlatformData::getPlatformFriends().empty()) return getUserList(done, failed);
    askPhone("getFriendList", {{"platform_name", "fb"}, {"picture_type", "square"}}, [done, failed](auto& failure, auto ids) {
        if (!failure.empty()) {
            // The phone gives a text and no result code, so `failed` gets the code for a missing
            // connection whatever the cause, and the dialog names the reason.
            failed(RequestHelper::noConnection);
            return commonDialog2(GetLanByKey("提示"), whyNoFriends(failure));
        }
        // `getUserList` takes the ids from `PlatformData` and not as an argument, so they must be
        // stored first.
        PlatformData::getPlatformFriends() = std::move(ids);
        getUserList(done, failed);
    });
}

void invitePlatformFriend() {
    Phone::Arguments arguments{
        {"platform_name", "fb"}, {"dialogTitle", GetLanByKey("好友邀请")}, {"message", GetLanByKey("好友邀请你一起玩游戏")}};
    askPhone("FBInviteFriend", arguments, [](auto& failure, auto ids) {
        if (!failure.empty()) return;
        UserData::closeAllPanel();
        RewardTip(rules::Notice::friendsInvited);
        // Only the first invitation is reported to the server. Its answer sets the amount to 1,
        // and later invitations end here, after the tip.
        if (UserData::info().social_invite_amount() > 0) return;
        auto req = fromPlayer<msg::InviteSocialAccountReq>();
        req.set_platform_type(rules::SOCIAL_PLATFORM);
        if (Phone::kind() == Phone::android)
            ids = {std::to_string(UserData::getUserId())};  // Android does not say who was invited
        for (const std::string& id : ids) req.add_platform_ids(id);
        sendRequest(msg::REQUEST_INVITE_SOCIAL_ACCOUNT, req,
                    {.onData = [](auto&) { UserData::edit().set_social_invite_amount(1); }});
    });
}

void claimMilestone(int milestone) {
    auto req = fromPlayer<msg::GetSocialInviteGrowthRewardReq>();
    req.set_reward_level(milestone);
    // The reward and the new level are booked together, so that the recorded level matches the
    // items the player has received.
    auto book = [milestone](auto&) {
        takeReward(rules::friendsNumberReward.at(milestone));
        UserData::edit().set_social_friend_amount_reward_level(milestone);
    };
    sendRequest(msg::REQUEST_GET_SOCIAL_INVITE_GROWTH_REWARD, req, {.onData = book});
}

// --- gifts

// Loads the list again after an error: the gift may have been opened or cleared on another device.
static void askAgain(int) { getFreeGiftList(); }

void sendGift(int64_t birthId) {
    // A gift to oneself is refused here, before a request is made.
    if (birthId == UserData::info().birth_id()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("不能给自己送礼."));
    msg::SendSocialGiftReq req;
    req.set_receiver_birth_id(birthId);
    auto book = [](const msg::SendSocialGiftResp& resp) {
        auto& own = PlatformData::getSocialUserInfos();
        // The answer may leave fields out. Without these checks a missing time or number would
        // overwrite the known value with 0. A repeated field has no such mark, so an empty list of
        // receivers counts as left out.
        if (resp.has_last_send_gift_time()) own.set_last_send_gift_time(resp.last_send_gift_time());
        if (resp.receiver_birth_id_list_size()) *own.mutable_receiver_birth_id_list() = resp.receiver_birth_id_list();
        if (resp.has_last_open_gift_time()) own.set_last_open_gift_time(resp.last_open_gift_time());
        if (resp.has_open_gift_number()) own.set_open_gift_number(resp.open_gift_number());
        RewardTip(rules::Notice::freeGiftSent);
    };
    sendRequest(msg::REQUEST_SEND_SOCIAL_GIFT, req, {.onData = book});
}

void getFreeGiftList() {
    auto book = [](const msg::GetSocialGiftResp& resp) {
        // Replaces the whole list, so gifts that are gone on the server disappear here too. The
        // push in `listen` only adds to it.
        PlatformData::getFreeGiftList().assign(resp.gifts().begin(), resp.gifts().end());
    };
    sendInBackground(msg::REQUEST_GET_SOCIAL_GIFT, {}, {.onData = book});
}

void openGift(int64_t instanceId) {
    msg::OpenSocialGiftReq req;
    req.set_instance_id(instanceId);
    auto book = [instanceId](const msg::OpenSocialGiftResp& resp) {
        const auto& opened = resp.gift_info();
        AudioProxy::playEffect(AudioConfig::giftOpen);
        // The answer may name no item. The sound still plays and the gift is still marked as
        // opened, but nothing is added to the stock.
        if (opened.item_id()) {
            ItemData::increaseItemByType(opened.item_id(), opened.item_num());
            RewardTip(rules::Notice::giftReceived, GetLanByKey(rules::getItem(opened.item_id()).itemName));
        }
        for (auto& gift : PlatformData::getFreeGiftList())
            if (gift.instance_id() == instanceId) {
                // Merging overwrites just the fields that the answer has set, and the rest of the
                // known gift stays. The status is set afterwards, so that it holds whatever the
                // answer contained.
                gift.MergeFrom(opened);
                gift.set_status(rules::FREE_GIFT_OPENED);
            }
        auto& own = PlatformData::getSocialUserInfos();
        // This answer brings no new totals to copy, unlike the one for sending, so the number is
        // raised here. The time is stored in milliseconds: 12.5 seconds become 12500.
        own.set_open_gift_number(own.open_gift_number() + 1);
        own.set_last_open_gift_time(int64_t(System::getEpochTime() * 1000));
    };
    sendRequest(msg::REQUEST_OPEN_SOCIAL_GIFT, req, {.onData = book, .onError = atAnyTime(askAgain)});
}

void clearGifts(const std::vector<int64_t>& instanceIds) {
    // An empty selection gets a message and no request.
    if (instanceIds.empty()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("当前没有可以清除的礼物"));
    msg::ClearSocialGiftReq req;
    for (int64_t id : instanceIds) req.add_instance_ids(id);
    auto book = [instanceIds](auto&) {
        // Removes the gifts by their ids and not by position, since a push or a reload may have
        // changed the list while the request was under way.
        std::erase_if(PlatformData::getFreeGiftList(),
                      [&](auto& gift) { return std::ranges::count(instanceIds, gift.instance_id()); });
        RewardTip(rules::Notice::giftsCleared);
    };
    sendRequest(msg::REQUEST_CLEAR_SOCIAL_GIFT, req, {.onData = book, .onError = atAnyTime(askAgain)});
}

// --- referrals

void getApprentices() {
    auto book = [](const msg::CommonSocialUserInfoResp& resp) {
        // Replaces all apprentices, so the list matches the answer even if the game loads more
        // than once.
        PlatformData::getStudents().assign(resp.social_user_infos().begin(), resp.social_user_infos().end());
    };
    sendInBackground(msg::REQUEST_GET_APPRENTICES, {}, {.onData = book});
}

void selectMaster(const msg::SocialUserInfo& referrer, Done done) {
    if (referrer.birth_id() == UserData::info().birth_id())
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("不能设置自己为推荐人."));
    msg::SelectMasterReq req;
    req.set_master_birth_id(referrer.birth_id());
    // The callback keeps its own copy of the referrer, because the reference may belong to a page
    // that is closed by then. The copy also fills the record that `start` would otherwise fetch.
    auto book = [referrer, done](auto&) {
        UserData::edit().set_master_birth_id(referrer.birth_id());
        PlatformData::getSocialOtherUserInfos() = referrer;
        done();
    };
    sendRequest(msg::REQUEST_SELECT_MASTER, req, {.onData = book});
}

void claimOwnReward() {
    // The level to claim follows from the last one claimed. If that gives 10 and the command
    // centre has level 8, `isReached` tells the player and no request is sent.
    int level = rules::nextRewardLevel(rules::claimOneselfReward, UserData::info().referral_growth_reward_level());
    if (!isReached(level, BuildingDataHelper::getCCLevel())) return;
    msg::GetApprenticeRewardReq req;
    req.set_reward_level(level);
    auto book = [level](auto&) {
        takeReward(rules::claimOneselfReward.at(level));
        UserData::edit().set_referral_growth_reward_level(level);
    };
    sendRequest(msg::REQUEST_GET_APPRENTICE_REWARD, req, {.onData = book});
}

void claimApprenticeReward(const msg::SocialUserInfo& apprentice) {
    int level = rules::nextRewardLevel(rules::claimOthersReward, apprentice.current_reward_level());
    // Here the level of the apprentice's stronghold counts, not that of the player's own command
    // centre.
    if (!isReached(level, apprentice.strong_hold_level())) return;
    msg::GetMasterRewardReq req;
    req.set_apprentice_birth_id(apprentice.birth_id());
    req.set_reward_level(level);
    // Holds the birth id and no reference to the apprentice, as `getApprentices` may replace the
    // list before the answer comes. The record is therefore looked up again, and if it is gone,
    // only the reward is booked.
    auto book = [level, birthId = apprentice.birth_id()](auto&) {
        takeReward(rules::claimOthersReward.at(level));
        for (auto& known : PlatformData::getStudents())
            if (known.birth_id() == birthId) known.set_current_reward_level(level);
    };
    sendRequest(msg::REQUEST_GET_MASTER_REWARD, req, {.onData = book});
}

}  // namespace GoldMineHelper
