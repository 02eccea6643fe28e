// The store: creates orders, delivers them after the app store has reported the payment, and rewards buyers.
#include "rules/Store.h"

#include <charconv>

#include "proto/Notifies.h"
#include "proto/requests/Store.h"
#include "proto/reward.pb.h"
#include "rules/Accumulate.h"
#include "rules/Products.h"
#include "server/Alliance.h"
#include "server/Handler.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "server/Route.h"
#include "state/store.pb.h"

namespace server::store {

namespace {

constexpr double TIME_TO_ARRIVE = 2;  // seconds from a login until the player gets the packs that were paid for before

msg::UserInfo& infoOf(Player& player) { return *player.mutable_game()->mutable_user_info(); }

// Puts the time of purchase, the last claim and the present together, so that the rules can judge
// the card without the world.
rules::MonthCard cardOf(const World& world, const msg::UserInfo& info) {
    return {info.month_card_time(), info.last_claim_month_card_reward_time(), int64_t(world.now())};
}

// --- orders

const Handler order{msg::REQUEST_GET_PRODUCT_LISTNO,
                    [](World& world, Player& player, const msg::BuyProductReq& req, msg::BuyProductResp& resp) -> int {
                        const auto& info = player.game().user_info();
                        int mode = req.product_mode(), level = rules::getPurchaseLevel(info.iap_event_level());
                        // The client names the level it has shown. If the player's level has
                        // changed since, he would pay for another pack than the one he saw.
                        if (mode == rules::LEVEL_PACK && req.iap_event_level() != level) return offerOver;
                        // No second card is sold while one is valid.
                        if (mode == rules::MONTH_CARD && cardOf(world, info).isValid()) return pageOutdated;
                        const auto* row =
                            rules::findOffer(rules::storeOf(info.position().d()), mode, level, req.sell_list_id(), world.now());
                        if (!row) return offerOver;
                        const auto* product = rules::getProduct(req.product_sheet(), row->productKey);
                        if (!product) return badRequest;

                        // The order keeps what was offered, so delivery does not search for the
                        // offer again, which may be over when the payment arrives. Nothing is
                        // given yet.
                        resp.set_order_number(world.next("orders"));
                        auto& made = world.edit<state::StoreOrder>(resp.order_number());
                        made.set_user_id(info.id());
                        made.set_mode(mode);
                        made.set_level(level);
                        made.set_gold(product->goldCount);
                        made.set_gift_id(row->giftId);
                        return done;
                    }};

// Updates the records that later offers and claims depend on: firstPurchase reads the flag of the
// first purchase, accumulated the sum of gold.
void count(World& world, msg::UserInfo& info, const state::StoreOrder& paid, const std::vector<rules::Amount>& items) {
    info.set_first_iap(true);
    info.set_iap_gold(info.iap_gold() + paid.gold());
    for (const auto& item : items) {
        if (item.id == rules::HIGH_CASINO_MODE) info.set_enable_high_casino(true);
        if (item.id == rules::GIFT_MODE) info.set_enable_alliance_gift(true);
    }
    // An older order may be paid late: with level 3 recorded, a pack of level 2 leaves it at 3.
    if (paid.mode() == rules::LEVEL_PACK) info.set_iap_event_level(std::max(info.iap_event_level(), paid.level()));
    if (paid.mode() == rules::MONTH_CARD) {
        info.set_month_card_time(int64_t(world.now()));
        info.set_last_claim_month_card_reward_time(int64_t(world.now()));
    }
}

void deliver(World& world, Player& player, const state::StoreOrder& paid) {
    auto& info = infoOf(player);
    const auto& gift = rules::giftConfig.at(paid.gift_id());
    // Must come before count, which can set these two flags. The contents are thus chosen by what
    // the player had before this purchase.
    auto items = gift.itemsFor(info.enable_high_casino(), info.enable_alliance_gift());
    give(world, player, {.gold = paid.gold(), .items = items});
    count(world, info, paid, items);

    msg::RewardNotifyResp news;
    news.set_gold(paid.gold());
    news.set_product_mode(paid.mode());
    // Read after count, so the client gets the level that this purchase has led to.
    news.set_iap_event_level(info.iap_event_level());
    for (const auto& [id, num] : items) {
        auto& item = *news.add_items();
        item.set_item(id);
        item.set_item_num(num);
    }
    std::vector<rules::Amount> allianceChests;
    // Without an alliance the list stays empty: no chests are given, and neither the notice nor
    // the letter mentions any.
    if (allianceOf(player)) allianceChests.assign(gift.chests.begin(), gift.chests.end());
    for (const auto& chests : allianceChests) {
        auto& told = *news.add_chest_reward();
        told.set_id(chests.id);
        told.set_num(int(chests.num));
        giveAllianceGifts(world, allianceOf(player), chests.id, int(chests.num));
    }
    world.push(info.id(), msg::REQUEST_NOTIFY_ID::REWARD_LIST.id, news);

    bool isCard = paid.mode() == rules::MONTH_CARD;
    // For a month card the letter also lists the items of its first day. They are not given here,
    // but claimed through dayOfCard.
    auto daily = isCard ? rules::monthConfig.at(1).itemsFor(false, false) : std::vector<rules::Amount>();
    sendMail(world, info.id(), isCard ? MailKind::monthCard : MailKind::purchase,
             {paid.gold(), rewardRecord(items, allianceChests, daily)});
}

void deliverAllPaid(World& world, Player& player) {
    // Cleared before the check of the connection. If the player has gone again, the packs stay
    // stored, and his next login sets a new time.
    player.MutableExtension(state::deliveries)->clear_due();
    if (!world.isConnected(idOf(player))) return;
    // A copy, so that the stored list can be emptied before the first pack is delivered.
    state::Deliveries waiting = player.GetExtension(state::deliveries);
    player.ClearExtension(state::deliveries);
    for (const auto& paid : waiting.paid()) deliver(world, player, paid);
}

// Accepts the report of a payment. The app store may send it more than once: only the first one finds the order.
const Route payment{"POST", "/pay/", [](World& world, const WebRequest& request) {
                        // Stays 0 if the field is missing or does not begin with a number.
                        int64_t number = 0;
                        if (auto named = request.form.find("order"); named != request.form.end())
                            std::from_chars(named->second.data(), named->second.data() + named->second.size(), number);
                        const auto paid = world.find<state::StoreOrder>(number);
                        Player* player = paid ? world.editPlayer(paid->user_id()) : nullptr;
                        // An order that was already handled and one that never existed get the
                        // same answer.
                        if (!player) return WebReply{"", 404};
                        *player->MutableExtension(state::deliveries)->add_paid() = *paid;
                        // Erased only after its copy is with the player. From here on a repeated
                        // report finds nothing.
                        world.erase<state::StoreOrder>(number);
                        // Delivers at once to a connected player; otherwise the packs wait for his
                        // next login.
                        deliverAllPaid(world, *player);
                        return WebReply{"{}"};
                    }};

// An order names its buyer by user id. When that id changes in a move, open orders must follow, or
// a later payment would not find the player.
const OnMove ordersFollow{[](World& world, Player& was, Player& is) {
    for (const auto& [number, open] : world.each<state::StoreOrder>())
        if (open->user_id() == infoOf(was).id()) world.edit<state::StoreOrder>(number).set_user_id(infoOf(is).id());
}};

// The check keeps players without waiting packs from getting an empty record. The delay runs from
// the sync, and lateDelivery then calls deliverAllPaid.
const OnSync isBack{[](World& world, Player& player, msg::SyncDateResp&) {
    if (player.HasExtension(state::deliveries)) player.MutableExtension(state::deliveries)->set_due(world.now() + TIME_TO_ARRIVE);
}};
const Timer lateDelivery{[](const Player& player) { return player.GetExtension(state::deliveries).due(); }, deliverAllPaid};

// --- claims: the client adds the rewards by itself, by the same tables

const Handler firstPurchase{msg::REQUEST_CLAIM_FIRSTPAY_REWARD,
                            [](World& world, Player& player, const msg::GetFirstIapRewardReq&, msg::CommonResp&) -> int {
                                auto& info = infoOf(player);
                                if (!info.first_iap()) return notEarned;
                                if (info.claim_first_iap_reward()) return rewardClaimed;
                                // Set apart from `first_iap`, which stays true: one says that the
                                // player has bought, the other that he was rewarded for it.
                                info.set_claim_first_iap_reward(true);
                                give(world, player, {.items = rules::firstBuyReward.at(1).reward});
                                return done;
                            }};

const Handler accumulated{msg::REQUEST_CLAIM_ACCUMULATE_REWARD,
                          [](World& world, Player& player, const msg::GetStatisticIapRewardReq& req, msg::CommonResp&) -> int {
                              auto& info = infoOf(player);
                              // Stages are claimed one by one. With 2 claimed, the stage is 3: a
                              // request for 2 is already claimed, 4 comes too early, and 3 needs
                              // the gold of its row. After the last stage there is no row, so
                              // nothing more can be earned.
                              int stage = info.iap_reward_level() + 1;
                              if (req.iap_reward_level() < stage) return rewardClaimed;
                              const auto* goal = rules::accumulateStage.find(stage);
                              if (req.iap_reward_level() > stage || !goal || info.iap_gold() < goal->needMoney) return notEarned;
                              info.set_iap_reward_level(stage);
                              give(world, player, {.items = rules::accumulateItem.at(stage).reward});
                              return done;
                          }};

const Handler dayOfCard{msg::CLAIM_MONTH_CARD_REWARD,
                        [](World& world, Player& player, const msg::CommonReq&, msg::CommonResp&) -> int {
                            auto card = cardOf(world, infoOf(player));
                            if (!card.isValid()) return noMonthCard;
                            if (!card.canClaim()) return claimedToday;
                            // `card` was filled before this and does not change with it, so
                            // nextDay below still counts from the previous claim.
                            infoOf(player).set_last_claim_month_card_reward_time(card.now);
                            const auto& items = rules::monthConfig.at(card.nextDay()).items;
                            give(world, player, {.items = {items.begin(), items.end()}});
                            return done;
                        }};

}  // namespace

}  // namespace server::store
