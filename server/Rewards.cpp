/*
 * Adds rewards to a player's state and, for plain lists of items, tells the client about them.
 * giveAndNotify passes its list through give first and then pushes the same amounts.
 */
#include "server/Rewards.h"

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "server/Economy.h"
#include "server/Items.h"
#include "server/Players.h"
#include "server/Stocks.h"

namespace server {

void give(World& world, Player& player, const rules::Reward& reward) {
    produce(player, world.now());
    auto& info = *player.mutable_game()->mutable_user_info();
    info.set_gold(info.gold() + reward.gold);
    info.set_loyalty(info.loyalty() + reward.loyalty);
    changeResources(player, reward.resources);
    if (reward.exp) gainExp(player, reward.exp);
    for (const auto& item : reward.items) giveItem(player, item.id, item.num);
    for (const auto& troop : reward.troops) addTroops(player, troop.id, troop.num);
    for (const auto& trap : reward.traps) addTraps(player, trap.id, trap.num);
    // Recomputed from the player, so this must stay after experience, troops and traps are added.
    // A reward of only gold, loyalty, resources or items skips it.
    if (reward.exp || !reward.troops.empty() || !reward.traps.empty()) info.set_power(powerOf(player));
}

void giveAndNotify(World& world, Player& player, const std::vector<rules::Amount>& items) {
    give(world, player, {.items = items});
    msg::UserNotifyMessageResp news;
    for (auto [id, num] : items) {
        auto& item = *news.add_receive_items();
        // The push carries the amounts given, not the new totals.
        item.set_item(id);
        item.set_item_num(num);
    }
    world.push(idOf(player), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}

}  // namespace server
