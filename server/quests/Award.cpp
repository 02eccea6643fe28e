/*
 * Hands out quest rewards and tells the client what arrived. Items, gold, resources and loyalty
 * are gathered into one reward and given together at the end, while experience and alliance funds
 * take effect at once, inside the loop.
 */
#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Economy.h"
#include "server/Rewards.h"
#include "server/quests/Quests.h"

namespace server {

using rules::Bean;

void giveRewards(World& world, Player& player, std::span<const Bean> rewards) {
    rules::Reward reward;
    msg::CommonNotify news;
    for (const auto& [type, id, count] : rewards) {
        // An id makes the entry an item, whatever its type.
        if (id) reward.items.push_back({id, count});
        else if (type == Bean::gold) reward.gold += count;
        else if (type >= Bean::food && type <= Bean::cash)
            reward.resources[type - Bean::food + rules::RES_NUM::food] += double(count);
        else if (type == Bean::loyalty) reward.loyalty += count;
        else if (type == Bean::exp) gainExpWithBuff(player, count);
        else if (type == Bean::funds && !allianceOf(player)) continue;
        else if (type == Bean::funds) addHonour(world, allianceOf(player), count);
        // Funds for a player without an alliance are skipped above, so the client is not told of
        // them.
        auto& bean = *news.add_common_notify_bean();
        bean.set_type(type);
        bean.set_id(id);
        bean.set_count(count);
    }
    give(world, player, reward);
    auto& info = *player.mutable_game()->mutable_user_info();
    info.set_power(powerOf(player));
    world.push(info.id(), msg::REQUEST_NOTIFY_ID::COMMON_BEAN_ID.id, news);
}

}  // namespace server
