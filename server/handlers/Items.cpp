// Buying and using items, and what many kinds of them do.
#include "server/Items.h"

#include "proto/requests/Item.h"
#include "rules/Buildings.h"
#include "rules/Commander.h"
#include "rules/Random.h"
#include "rules/Vip.h"
#include "server/Deeds.h"
#include "server/Handler.h"
#include "server/Rewards.h"
#include "server/Stocks.h"

namespace server::items {

namespace {

using Kind = rules::Item::Kind;
using rules::getItem;

msg::UserInfo& infoOf(Player& player) { return *player.mutable_game()->mutable_user_info(); }
int cityLevel(const Player& player) { return maxLevel(player, rules::BUILDING_ID_STRONG_HOLD); }

// An item without a resource code gives gold, so resource() is tested before it serves as an
// index. An item with code 2 and amount 500 adds 500 to resources[2], and one with code 0 adds 500
// gold.
const ItemUse resource{Kind::getResource, [](World& world, Player& player, int itemId) -> int {
                           const auto& item = getItem(itemId);
                           rules::Reward gain;
                           if (item.resource()) gain.resources[item.resource()] = double(item.amount());
                           else gain.gold = item.amount();
                           give(world, player, gain);
                           return done;
                       }};

const ItemUse chips{Kind::getChips, [](World&, Player& player, int itemId) -> int {
                        infoOf(player).set_casino(infoOf(player).casino() + getItem(itemId).amount());
                        return done;
                    }};

const ItemUse vitality{Kind::addVitality, [](World&, Player& player, int itemId) -> int {
                           infoOf(player).set_energy(infoOf(player).energy() + int(getItem(itemId).amount()));
                           return done;
                       }};

// Each refusal comes before give(), so a commander who cannot learn gets nothing. use() calls this
// once per item, and so the checks are repeated after every single gain.
const ItemUse experience{Kind::addExp, [](World& world, Player& player, int itemId) -> int {
                             const auto& hero = player.game().hero_syns();
                             // The number of rows in the table is also the highest level: with 60
                             // rows, level 59 may still gain experience and level 60 may not.
                             if (hero.level() >= int(rules::playerExp.size())) return highestLevel;
                             if (hero.hero_state() == rules::HERO_CAUGHT) return commanderCaught;
                             if (hero.hero_state() == rules::HERO_KILLED) return commanderKilled;
                             give(world, player, {.exp = getItem(itemId).amount()});
                             return done;
                         }};

const ItemUse vipPoints{Kind::addVipPoints, [](World& world, Player& player, int itemId) -> int {
                            int64_t before = infoOf(player).vip_point();
                            rules::addVipPoints(infoOf(player), getItem(itemId).amount(), world.now());
                            // Success is measured by the points themselves: if addVipPoints leaves
                            // them unchanged, the player counts as being at the maximum. use()
                            // treats this result specially when several items are used.
                            return infoOf(player).vip_point() > before ? done : highestLevel;
                        }};

const ItemUse vipTime{Kind::activeVip, [](World& world, Player& player, int itemId) -> int {
                          rules::addVipTime(infoOf(player), getItem(itemId).amount(), world.now());
                          return done;
                      }};

// Opens a chest with fixed contents. The client adds them by itself, so the answer does not list them.
const ItemUse fixedChest{Kind::openChest, [](World&, Player& player, int itemId) -> int {
                             // A pack of level 10 opens in a city of level 10 or more. The test
                             // comes before the loop, so a refused chest hands out nothing.
                             if (rules::cityPackLevel(itemId) > cityLevel(player)) return requirementsMissing;
                             for (const auto& [id, num] : rules::contentsOf(getItem(itemId))) giveItem(player, id, num);
                             return done;
                         }};

// The chest's amount() is not a quantity here but the key of its reward list. One reward is drawn
// by weight, so with weights 1 and 3 the second should come three times as often. What was drawn
// goes into `told`, because the client cannot know it otherwise.
void openRandomChest(World& world, Player& player, const rules::Item& chest, msg::ItemCount& told) {
    const auto& rewards = rules::randomChestConfig.at(int(chest.amount())).rewards;
    const auto& drawn = rewards[rules::pickWeighted(rewards, world.random(), &rules::RandomChest::Reward::weight)];
    giveItem(player, drawn.id, drawn.num);
    told.set_item(drawn.id);
    told.set_item_num(drawn.num);
}

// Checks that the shop sells the item at this city level before taking gold, and hands it over
// only once payGold has succeeded.
int buy(Player& player, int itemId) {
    if (!rules::isSold(itemId, cityLevel(player))) return requirementsMissing;
    if (!payGold(player, getItem(itemId).price)) return tooLittleGold;
    giveItem(player, itemId, 1);
    return done;
}

// Takes the items first and then applies the effect once for each. Effects are looked up by kind
// among the ItemUse objects, those above as well as others such as randomTeleport in Map.cpp.
// Random chests have no ItemUse, since they must write to the answer, so a null `effect` below
// means a random chest.
int use(World& world, Player& player, int itemId, int num, msg::BuyUseItemResp& resp) {
    const auto& item = getItem(itemId);
    auto effect = ItemUse::find(item.kind);
    // Must stay before any spending, so that an item without an effect costs nothing.
    if (!effect && item.kind != Kind::randomChest) return notUsable;
    // Gold can replace a single missing item, but not several.
    if (num == 1) {
        if (int result = spendItem(player, itemId)) {
            // Reports first that the item cannot be used: the player must not buy gold in vain.
            int why = effect ? effect(world, player, itemId) : done;
            // The effect's objection wins over the failed payment: a captured commander yields
            // commanderCaught, not a lack of gold.
            return why ? why : result;
        }
    } else if (!addItem(player, itemId, -num)) {
        return tooFewItems;
    }

    for (int used = 0; used < num; ++used) {
        if (!effect) openRandomChest(world, player, item, *resp.add_items());
        else if (int result = effect(world, player, itemId)) {
            // If five items are used and the third finds the points at their maximum, the first
            // two count, all five are gone and the answer is still `done`. If the very first one
            // fails, `used` is 0 and the error is returned.
            if (used && item.kind == Kind::addVipPoints) break;  // items beyond the maximum are lost
            return result;
        }
    }
    // Reports the full number taken, even if the loop ended early.
    tellDeed(world, player, {Deed::usedItem, itemId, num});
    resp.set_use_time(int64_t(world.now()));
    return done;
}

const Handler buyAndUse{msg::REQUEST_ITEM_BUY_AND_USE,
                        [](World& world, Player& player, const msg::BuyUseItemReq& req, msg::BuyUseItemResp& resp) -> int {
                            const auto* item = rules::itemConfig.find(req.item_id());
                            // Using allows 1 to mostAtOnce() items, buying exactly one. This also
                            // keeps zero and negative numbers away from use(), where -num would
                            // add items instead of taking them.
                            if (!item || req.item_num() < 1 || req.item_num() > (req.use() ? item->mostAtOnce() : 1))
                                return badRequest;
                            return req.use() ? use(world, player, req.item_id(), req.item_num(), resp)
                                             : buy(player, req.item_id());
                        }};

}  // namespace

}  // namespace server::items
