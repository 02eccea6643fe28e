// The gold mine: its daily gold, and friends from the social platform, with their pictures and free gifts.
#include "rules/GoldMine.h"

#include <algorithm>
#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Building.h"
#include "proto/requests/Social.h"
#include "rules/Buildings.h"
#include "rules/Random.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "server/social/Social.h"

namespace server::goldMine {

namespace {

constexpr size_t DAILY_GOLD = 1;  // index in the effects of the mine

// Level 0 stands for having no mine; the handlers below answer noGoldMine for it.
int mineLevel(const Player& player) { return maxLevel(player, rules::BUILDING_ID_GOLDEN); }
// The times of gifts and of their counts are in milliseconds, while world.now() and
// last_collect_gold_time are in seconds.
int64_t milliseconds(const World& world) { return int64_t(world.now() * 1000); }

// Returns the counts of gifts that the player has sent and opened today.
msg::SocialUserInfo& renewedCounts(World& world, Player& player) {
    // Nothing resets the counts at the change of day; they are cleared here when they are next
    // needed. Code that checks a daily limit must therefore get them through this function.
    // Sending and opening have separate times, so one can be cleared while the other stays.
    auto& counts = *player.MutableExtension(state::social)->mutable_counts();
    if (rules::isNewSocialDay(double(counts.last_send_gift_time()) / 1000, world.now())) counts.clear_receiver_birth_id_list();
    if (rules::isNewSocialDay(double(counts.last_open_gift_time()) / 1000, world.now())) counts.clear_open_gift_number();
    return counts;
}

auto& giftsOf(World& world, Player& player) {
    // Expiry is also worked out on access: closed gifts whose time has run out are marked before
    // the list is returned. Opened gifts keep their status however old they are. The result refers
    // to the stored list, so callers change the player's data through it.
    auto& gifts = *player.MutableExtension(state::social)->mutable_gifts();
    for (auto& gift : gifts)
        if (gift.status() == rules::FREE_GIFT_CLOSED && rules::giftTimeLeft(gift.start_time(), world.now()) <= 0)
            gift.set_status(rules::FREE_GIFT_EXPIRED);
    return gifts;
}

int collect(World& world, Player& player, const msg::GetGoldFromBuildReq&, msg::GetGoldFromBuildResp& resp) {
    auto& info = *player.mutable_game()->mutable_user_info();
    if (!mineLevel(player)) return noGoldMine;
    // Depends on the calendar of isNewSocialDay, not on 24 hours having passed since the last
    // collection.
    if (!rules::isNewSocialDay(double(info.last_collect_gold_time()), world.now())) return collectedGoldToday;
    info.set_last_collect_gold_time(int64_t(world.now()));
    resp.set_last_collect_gold_time(info.last_collect_gold_time());
    // The amount follows the mine's level at the moment of collecting; days that were missed add
    // nothing.
    resp.set_gold(int(rules::getEffect(rules::BUILDING_ID_GOLDEN, mineLevel(player), DAILY_GOLD)));
    give(world, player, {.gold = resp.gold()});
    return done;
}

// --- friends

int bindAccount(World& world, Player& player, const msg::BindSocialRelationShipsReq& req, msg::CommonResponse&) {
    return bindSocial(world, player, req.platform_id(), req.platform_url()) ? int(done) : accountTaken;
}

int findFriends(World& world, Player&, const msg::FilterSocialUserInfoReq& req, msg::CommonSocialUserInfoResp& resp) {
    // Goes through all players and searches the requested ids for each, so the cost grows with the
    // product of both. Players without a birth id are left out, as describe and sendGift look
    // players up by it.
    for (auto& [id, other] : world.all())
        if (birthIdOf(other) && std::ranges::count(req.face_book_platform_ids(), socialIdOf(other)))
            *resp.add_social_user_infos() = socialInfoOf(other);
    return done;
}

// Returns the social data of a player. Only players themselves see to whom they have sent gifts.
int describe(World& world, Player& player, const msg::getSocialUserInfoReq& req, msg::CommonSocialUserInfoResp& resp) {
    const Player* other = findByBirthId(world, req.birth_id());
    if (!other) return noSuchPlayer;
    auto& info = *resp.add_social_user_infos() = socialInfoOf(*other);
    // Must follow the assignment above, which replaces the whole entry. The merge adds the daily
    // counts to the public data.
    if (other == &player) info.MergeFrom(renewedCounts(world, player));
    return done;
}

int findPictures(World& world, Player&, const msg::GetPhotoUrlReq& req, msg::GetPhotoUrlResp& resp) {
    for (int64_t id : req.face_book_user_ids()) {
        // An unknown id still gets an entry, with NO_PICTURE as its URL, so the answer has one
        // entry per requested id in the same order.
        const Player* other = world.findPlayer(id);
        std::string url = other ? other->GetExtension(state::social).photo_url() : "";
        auto& entry = *resp.add_photo_url_list();
        entry.set_user_id(id);
        entry.set_url(url.empty() ? rules::NO_PICTURE : url);
    }
    return done;
}

// --- gifts

int sendGift(World& world, Player& player, const msg::SendSocialGiftReq& req, msg::SendSocialGiftResp& resp) {
    const Player* receiver = findByBirthId(world, req.receiver_birth_id());
    // Renewed before the checks below, so that yesterday's receivers count neither as repeated nor
    // towards the limit.
    auto& counts = renewedCounts(world, player);
    if (!receiver || receiver == &player) return noSuchPlayer;
    if (!isBound(player)) return notBound;
    if (!mineLevel(player)) return noGoldMine;
    // A friend can get one gift a day from the same player; the next check limits the number of
    // friends by the level of the sender's mine.
    if (std::ranges::count(counts.receiver_birth_id_list(), req.receiver_birth_id())) return sentGiftToday;
    if (counts.receiver_birth_id_list_size() >= rules::giftLimitOf(mineLevel(player)).goldGiftLimit) return sentEnoughGifts;
    // The receiver and the time belong together: renewedCounts decides by this time whether the
    // list is still of today.
    counts.add_receiver_birth_id_list(req.receiver_birth_id());
    counts.set_last_send_gift_time(milliseconds(world));

    msg::UserNotifyMessageResp news;
    // The gift is built inside the message for the receiver and then copied to the receiver's
    // stored gifts, so both show the same id and times.
    auto& gift = *news.add_social_gift_info();
    gift.set_instance_id(world.next("socialGift"));
    // The gift names its sender; the receiver is known from whose list it is in.
    gift.set_birth_id(birthIdOf(player));
    gift.set_start_time(milliseconds(world));
    gift.set_sender_name(nameOf(player));
    gift.set_sender_abbr(player.game().user_info().user_alliance_info().abbr());
    gift.set_platform_type(rules::SOCIAL_PLATFORM);
    *giftsOf(world, *world.editPlayer(idOf(*receiver))).Add() = gift;
    world.push(idOf(*receiver), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);

    resp.set_last_send_gift_time(counts.last_send_gift_time());
    *resp.mutable_receiver_birth_id_list() = counts.receiver_birth_id_list();
    resp.set_last_open_gift_time(counts.last_open_gift_time());
    resp.set_open_gift_number(counts.open_gift_number());
    return done;
}

int listGifts(World& world, Player& player, const msg::GetSocialGiftReq&, msg::GetSocialGiftResp& resp) {
    *resp.mutable_gifts() = giftsOf(world, player);
    return done;
}

int openGift(World& world, Player& player, const msg::OpenSocialGiftReq& req, msg::OpenSocialGiftResp& resp) {
    // Marks expired gifts first, so a gift whose time has just run out is refused below.
    auto& gifts = giftsOf(world, player);
    auto& counts = renewedCounts(world, player);
    auto gift = std::find_if(gifts.begin(), gifts.end(), [&](auto& each) { return each.instance_id() == req.instance_id(); });
    if (gift == gifts.end()) return noSuchFriendsGift;
    if (gift->status() != rules::FREE_GIFT_CLOSED)
        return gift->status() == rules::FREE_GIFT_OPENED ? friendsGiftOpened : friendsGiftExpired;
    if (!mineLevel(player)) return noGoldMine;
    // The limit and the reward both follow the mine of the player who opens the gift, not that of
    // the sender.
    if (counts.open_gift_number() >= rules::giftLimitOf(mineLevel(player)).goldGiftGetLimit) return openedEnoughGifts;
    counts.set_open_gift_number(counts.open_gift_number() + 1);
    counts.set_last_open_gift_time(milliseconds(world));
    gift->set_status(rules::FREE_GIFT_OPENED);
    const auto& contents = rules::goldGiftReward.at(mineLevel(player));
    // The content is drawn only now and stored in the gift, so later lists show what was inside.
    // Weights and rewards are parallel lists: the picked index in one is used in the other.
    gift->set_item_id(contents.reward[rules::pickWeighted(contents.weight, world.random())]);
    gift->set_item_num(1);
    *resp.mutable_gift_info() = *gift;
    give(world, player, {.items = {{gift->item_id(), gift->item_num()}}});
    return done;
}

int clearGifts(World& world, Player& player, const msg::ClearSocialGiftReq& req, msg::ClearSocialGiftResp&) {
    auto& gifts = giftsOf(world, player);
    // Closed gifts stay even if the request names them. As giftsOf has just run, a gift that
    // expired since the last look can already go.
    auto goes = [&](auto& gift) {
        return gift.status() != rules::FREE_GIFT_CLOSED && std::ranges::count(req.instance_ids(), gift.instance_id());
    };
    gifts.erase(std::remove_if(gifts.begin(), gifts.end(), goes), gifts.end());
    return done;
}

const Handler answers[] = {
    {msg::REQUEST_GET_GOLD_FROM_BUILD, collect},         {msg::REQUEST_BIND_SOCIAL_RELATIONSHIPS, bindAccount},
    {msg::REQUEST_FILTER_SOCIAL_USER_INFO, findFriends}, {msg::REQUEST_GET_SOCIAL_USER_INFO, describe},
    {msg::REQUEST_GET_PHOTO_URL, findPictures},          {msg::REQUEST_SEND_SOCIAL_GIFT, sendGift},
    {msg::REQUEST_GET_SOCIAL_GIFT, listGifts},           {msg::REQUEST_OPEN_SOCIAL_GIFT, openGift},
    {msg::REQUEST_CLEAR_SOCIAL_GIFT, clearGifts},
};

}  // namespace

}  // namespace server::goldMine
