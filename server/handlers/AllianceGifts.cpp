// Alliance chests, which each member gets and opens separately, and gifts from one member to another.
#include "rules/AllianceGifts.h"

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/AllianceStore.h"
#include "rules/Buildings.h"
#include "rules/Random.h"
#include "server/Control.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Membership.h"
#include "server/Rewards.h"
#include "server/Stocks.h"

namespace server {

namespace {

// A chest can be opened for one GIFT_LIFETIME and stays on the player's list for seven. In the six
// lifetimes between, it shows as expired or opened, unless the player clears it.
constexpr int64_t GIFTS_ARE_LISTED = 7 * rules::GIFT_LIFETIME;

auto& giftsOf(Player& player) { return *player.MutableRepeatedExtension(state::alliance_gifts); }

// Works by erase and remove_if on the player's own list, so iterators and references into that
// list are invalid afterwards.
void eraseGifts(Player& player, auto goes) {
    auto& gifts = giftsOf(player);
    gifts.erase(std::remove_if(gifts.begin(), gifts.end(), goes), gifts.end());
}

// Brings the list up to date with the clock. Whatever reads the statuses calls it first, because a
// chest changes state only here as time passes. With a lifetime of 100, a waiting chest aged 99
// can still be opened, at 100 it turns expired, and at 700 it is erased whatever its status.
// Opened chests keep their status until then.
void expire(const World& world, Player& player) {
    auto age = [&](const msg::AllianceGift& gift) { return int64_t(world.now()) - gift.start_time(); };
    eraseGifts(player, [&](const auto& gift) { return age(gift) >= GIFTS_ARE_LISTED; });
    for (auto& gift : giftsOf(player))
        if (gift.status() == rules::GIFT_WAITING && age(gift) >= rules::GIFT_LIFETIME) gift.set_status(rules::GIFT_EXPIRED);
}

// Picks one entry from the pool for this chest and gift level, with chances in proportion to the
// entries' weights. Levels count from 1, so level 1 reads entry 0 of giftLv.
const rules::GiftReward& draw(World& world, int chest, int giftLevel) {
    const auto& pool = rules::chestRewardConfig.at(rules::chestConfig.at(chest).giftLv.at(size_t(giftLevel - 1))).rewards;
    return pool[rules::pickWeighted(pool, world.random(), &rules::GiftReward::weight)];
}

int list(World& world, Player& player, const msg::CommonReq&, msg::QueryAllianceGiftResp& resp) {
    expire(world, player);
    *resp.mutable_gifts() = giftsOf(player);
    return done;
}

// The content of a chest is settled here, not when the chest is given. So it depends on the
// alliance's gift level at the time of opening, and members can draw different things from the
// same chest.
int open(World& world, Player& player, const msg::OpenAllianceGiftReq& req, msg::OpenAllianceGiftResp& resp) {
    expire(world, player);
    auto gift = std::ranges::find(giftsOf(player), req.gift_id(), &msg::AllianceGift::id);
    if (gift == giftsOf(player).end() || gift->status() == rules::GIFT_OPENED) return noSuchGift;
    if (gift->status() == rules::GIFT_EXPIRED) return giftExpired;
    // The alliance is edited only after both refusals, so a failed request leaves it untouched.
    auto& alliance = *world.edit<state::Alliance>(allianceOf(player)).mutable_info();
    const auto& reward = draw(world, gift->type(), alliance.gift_level());
    gift->set_status(rules::GIFT_OPENED);
    gift->set_reward(reward.item);
    gift->set_num(reward.num);
    gift->set_loyalty(reward.loyalty);
    *resp.mutable_gifts() = *gift;
    resp.mutable_gifts()->clear_id();  // the client knows the id and the status
    resp.mutable_gifts()->clear_status();
    // Points are added after the draw, so a chest cannot influence the gift level used for its own
    // content.
    rules::addGiftPoints(alliance, gift->type());
    // The entry's loyalty goes to addHonour in either case, but to the player only if the entry
    // has no item. An entry with 3 of an item and loyalty 50 passes 50 to addHonour and the 3
    // items to the player.
    addHonour(world, alliance.id(), reward.loyalty);
    give(world, player,
         reward.item ? rules::Reward{.items = {{reward.item, reward.num}}} : rules::Reward{.loyalty = reward.loyalty});
    return done;
}

int clear(World& world, Player& player, const msg::ClearAllianceGiftReq& req, msg::ClearAllianceGiftResp&) {
    expire(world, player);
    // A waiting chest stays even if the request names it. Since expire runs first, one that has
    // just run out can be cleared at once. Unknown ids are ignored.
    eraseGifts(player, [&](const auto& gift) { return gift.status() != rules::GIFT_WAITING && holds(req.gift_id(), gift.id()); });
    return done;
}

// The sender pays and the receiver gets exactly one item. The item must be open at the sender's
// own stronghold level; the receiver's doesn't count.
int present(World& world, Player& player, const msg::GiftAllianceMemberReq& req, msg::CommonResp&) {
    Player* receiver = world.editPlayer(req.user_id());
    if (!receiver || receiver == &player || !areAllies(player, *receiver)) return notAMember;
    if (!player.game().user_info().enable_alliance_gift()) return notPermitted;
    const auto* item = rules::itemConfig.find(req.item_id());
    if (!item || !item->canGift || !item->shopTab || !item->isOpenAt(maxLevel(player, rules::BUILDING_ID_STRONG_HOLD)))
        return badRequest;
    // Payment is the last check because it takes the gold: after it, nothing may refuse the
    // request.
    if (!payGold(player, item->price)) return tooLittleGold;
    giveAndNotify(world, *receiver, {{req.item_id(), 1}});
    sendMail(world, idOf(player), MailKind::giftGiven, {nameOf(*receiver), item->itemName.key});
    sendMail(world, req.user_id(), MailKind::giftReceived, {nameOf(player), item->itemName.key});
    return done;
}

const Handler answers[] = {{msg::REQUEST_QUERY_ALLI_GIFT, list},
                           {msg::REQUEST_OPEN_ALLI_GIFT, open},
                           {msg::REQUEST_CLEAR_ALLI_GIFT, clear},
                           {msg::REQUEST_ALLI_SEND_GIFT, present}};

// server gifts ALLIANCE CHEST COUNT: gives each member of the alliance so many chests of this kind
const Command command{"gifts", [](World& world, std::istream& words) -> std::string {
                          int64_t allianceId = 0;
                          int chest = 0, count = 0;
                          // An unknown chest is refused here because draw later looks up the
                          // gift's type in chestConfig.
                          if (!(words >> allianceId >> chest >> count) || !rules::chestConfig.find(chest))
                              return "expected an alliance, a chest and a count";
                          giveAllianceGifts(world, allianceId, chest, count);
                          return "";
                      }};

const OnSync waiting{[](World& world, Player& player, msg::SyncDateResp& resp) {
    expire(world, player);
    auto& affairs = *resp.mutable_alliance_data();
    // Adds to the number already in the response instead of replacing it.
    affairs.set_gift_num(affairs.gift_num() +
                         int(std::ranges::count(giftsOf(player), rules::GIFT_WAITING, &msg::AllianceGift::status)));
}};

}  // namespace

// Each round makes one chest with one id and puts a copy on every current member's list. For 3
// chests and 20 members that is 3 ids and 60 copies. Sharing an id does no harm, since open and
// clear search only the player's own list. The alliance is told once, after all rounds, with the
// chest type repeated for each.
void giveAllianceGifts(World& world, int64_t allianceId, int chest, int count) {
    msg::AllianceNotifyMessageResp news;
    for (int n = 0; n < count; ++n) {
        msg::AllianceGift gift;
        gift.set_id(world.next("allianceGift"));
        gift.set_type(chest);
        gift.set_start_time(int64_t(world.now()));
        for (const Player* member : membersOf(world, allianceId)) *giftsOf(*world.editPlayer(idOf(*member))).Add() = gift;
        news.add_gift_types(chest);
    }
    tellAlliance(world, allianceId, news);
}

}  // namespace server
