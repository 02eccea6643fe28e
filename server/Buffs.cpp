/*
 * Starts, ends and looks up the buffs of a player. Time here is the player's `sync_time`, not the
 * clock: `nextEnd` names the next moment at which a buff stops, and `endDueBuffs` removes the
 * bought ones that have ended by then.
 */
#include "server/Buffs.h"

#include <algorithm>

#include "rules/Numbers.h"
#include "server/Prison.h"
#include "server/Stocks.h"

namespace server {

namespace {

rules::BoughtBuff bought(const msg::ShopBuffer& record) { return {record.buffer_list_id(), record.start_time()}; }

int64_t monumentEnd(const Player& player) {
    return player.game().memorial_buffer().start_time() + player.game().memorial_buffer().duration();
}

// Returns the time up to which the player's production has been computed. `shop_buffers` contains only buffs that are active at
// that time: a timer removes each at its end.
int64_t recordTime(const Player& player) { return player.game().user_info().sync_time(); }

template <class Ends>
void endBuffs(Player& player, Ends ends) {
    auto& running = *player.mutable_game()->mutable_shop_buffers();
    running.erase(std::remove_if(running.begin(), running.end(), [&](auto& record) { return ends(bought(record)); }),
                  running.end());
}

double nextEnd(const Player& player) {
    int64_t next = 0;
    // 0 stands for no end yet, so the first one replaces it; a plain minimum would stay 0.
    auto note = [&next](int64_t end) { next = next ? std::min(next, end) : end; };
    for (const auto& record : player.game().shop_buffers()) note(bought(record).endTime());
    // The VIP and monument times stay in the data after they have passed, so past ones must be
    // left out. At time 1000, with a bought buff until 1500 and VIP until 900, the result is 1500.
    for (int64_t end : {player.game().user_info().vip_expire_time(), monumentEnd(player)})
        if (end > recordTime(player)) note(end);
    return double(next);
}

void endDueBuffs(World&, Player& player) {
    // A buff that ends exactly now must go too, or `nextEnd` would name the same moment again.
    endBuffs(player, [now = recordTime(player)](const rules::BoughtBuff& buff) { return buff.endTime() <= now; });
}

const Timer buffs{nextEnd, endDueBuffs};

}  // namespace

rules::BuffPool buffsOf(const Player& player) {
    rules::BuffSources sources = rules::getBuffSources(player.game());
    sources.prisonerLevel = bestPrisonerLevel(player);
    return {sources, double(recordTime(player))};
}

bool grantBuff(Player& player, int itemId) {
    // Tested first, so that an item without a buff ends nothing.
    if (!rules::buffList.find(itemId)) return false;
    // Must come before the new record is added, which could otherwise be removed by its own rule.
    endBuffs(player, [itemId](const rules::BoughtBuff& buff) { return rules::endsBuffOf(itemId, buff.itemId); });
    auto& begun = *player.mutable_game()->add_shop_buffers();
    begun.set_buffer_list_id(itemId);
    begun.set_start_time(recordTime(player));
    return true;
}

bool hasShield(const Player& player) {
    return std::ranges::any_of(player.game().shop_buffers(), [](auto& record) { return bought(record).isShield(); });
}

void removeShield(Player& player) {
    endBuffs(player, [](const rules::BoughtBuff& buff) { return buff.isShield(); });
}

void gainExpWithBuff(Player& player, int64_t exp) {
    // The buff is a fraction and the result is rounded down: 101 points with a buff of 0.25 give
    // 126.25, so 126.
    gainExp(player, rules::MathFloor(double(exp) * (1 + buffsOf(player).one(rules::BuffDescIdConfig::expBuff))));
}

}  // namespace server
