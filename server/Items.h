// Items that a player gets and spends, and what using them does.
#pragma once

#include "rules/Items.h"
#include "server/World.h"

namespace server {

void giveItem(Player& player, int itemId, int64_t num);  // a material or a gem goes to the forge's stocks

// Pays for an action with one item or, if the player has none and it is sold, with its price in gold. Returns a `rules::Result`.
int spendItem(Player& player, int itemId);

// The effect of one item of a kind, when the player uses it from the bag or a prompt. Paying for it is the caller's task. Each
// subject registers its effects:
//
//     const ItemUse teleport{rules::Item::Kind::randomTeleport, [](World& world, Player& player, int itemId) { ...; return 0; }};
struct ItemUse {
    using Effect = int (*)(World&, Player&, int itemId);  // returns a `rules::Result`
    ItemUse(rules::Item::Kind kind, Effect effect);
    static Effect find(rules::Item::Kind kind);  // nullptr if no effect is registered
};

}  // namespace server
