// Items that a player gets and spends, and what using them does.
#pragma once

#include "rules/Items.h"
#include "server/World.h"

namespace server {

void giveItem(Player& player, int itemId, int64_t num);  // medals and materials go to the forge

// Pays for an action that costs one item: takes the item if the player owns one, else its price. Gives back the result for the
// answer.
int spendItem(Player& player, int itemId);

// What one item of a kind does when it is used from the bag or a prompt; it is paid for by then. A subject adds its own:
//
//     const ItemUse teleport{rules::Item::Kind::randomTeleport, [](World& world, Player& player, int itemId) { ...; return 0; }};
struct ItemUse {
    using Effect = int (*)(World&, Player&, int itemId);  // gives back the result for the answer
    ItemUse(rules::Item::Kind kind, Effect effect);
    static Effect find(rules::Item::Kind kind);  // nullptr for what only a request of its own spends
};

}  // namespace server
