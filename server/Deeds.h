// What players do. The code that books a deed tells it here, once and afterwards; quests, events and statistics listen:
//
//     tellDeed(world, player, {Deed::gathered, rules::RES_NUM::wood, 5000});
//     const OnDeed count{[](World& world, Player& player, const Deed& deed) { ... }};
#pragma once

#include "server/World.h"

namespace server {

struct Deed {
    enum Kind {
        built,       // id: the kind of building; level: the one it has reached
        researched,  // id: the research; level: the one it has reached
        trained,     // id: the troop
        builtTraps,  // id: the trap
        repaired,    // id: the troop
        crafted,     // id: the equipment; level: its quality
        spentGold,   // told by every answer after which the player has less gold

        usedItem,     // id: the item
        transported,  // id: the resource that an ally has got from him

        gathered,    // id: the resource, by RES_NUM
        plundered,   // id: the resource
        killed,      // id: the troop of another player
        lostTroops,  // id: the troop
        beatRebel,   // id: the rebel; level: its level
        scouted,
        wounded,    // id: the troop of another player, which he now has to repair
        wonBattle,  // against a player
        ledRally,
        joinedRally,
        captured,  // a commander
        wasCaptured,
        executed,
        wasExecuted,
        earnedBounty,  // num: the cash

        combinedMaterial,  // level: the quality that it has reached
        combinedGem,       // likewise
        spunWheel,         // id: 1 the common one, 2 that of high stakes
        boundAccount,
        invited,
        referred,  // another player has named him as the one who brought him

        helped,  // jobs of allies
        wasHelped,
        joinedAlliance,

        titled,  // id: the title
        becameKing,
    };
    Kind kind;
    int id = 0;
    int64_t num = 1;
    int level = 0;
};

using OnDeed = Listener<Deed, World&, Player&, const Deed&>;

inline void tellDeed(World& world, Player& player, const Deed& deed) { OnDeed::tell(world, player, deed); }

}  // namespace server
