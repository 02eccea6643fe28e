// What the items of the buff shop do when they are used.
#include "server/Buffs.h"

#include <algorithm>

#include "rules/Marches.h"
#include "rules/WorldMap.h"
#include "server/Handler.h"
#include "server/Items.h"

namespace server::buffs {

namespace {

// A player who holds prisoners, lives in the forbidden zone or has marches of certain kinds cannot use a truce.
bool mayHaveTruce(const Player& player) {
    const auto& game = player.game();
    auto isAtWar = [](const msg::MarchInfo& leg) {
        int type = leg.march_type();
        return !leg.is_back() && (type == rules::MARCH_SCOUT || type == rules::MARCH_ATTACK || rules::isOfRally(type) ||
                                  rules::isReinforcement(type));
    };
    return game.prisonbean_size() == 0 && !rules::Place(game.user_info().position()).isForbidden() &&
           std::ranges::none_of(game.troop_info().march_info(), isAtWar);
}

int beginBuff(World&, Player& player, int itemId) {
    if (rules::isTruce(itemId) && !mayHaveTruce(player)) return truceForbidden;
    return grantBuff(player, itemId) ? done : badRequest;
}

const ItemUse use{rules::Item::Kind::addBuff, beginBuff};

}  // namespace

}  // namespace server::buffs
