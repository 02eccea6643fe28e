// Things that players have done, or that others have done to them. The code that applies a deed reports it once. Quests, events,
// statistics and others listen:
//
//     tellDeed(world, player, {Deed::gathered, rules::RES_NUM::wood, 5000});
//     const OnDeed count{[](World& world, Player& player, const Deed& deed) { ... }};
#pragma once

#include "server/World.h"

namespace server {

struct Deed {
    enum Kind {
        built,       // id: the kind of building; level: its new level
        researched,  // id: the research; level: its new level
        trained,     // id: the troop
        builtTraps,  // id: the trap
        repaired,    // id: the troop
        crafted,     // id: the equipment; level: its quality
        spentGold,   // num: by how much a request has reduced the player's gold; `Handler` reports it

        usedItem,     // id: the item
        transported,  // id: the resource that was sent to an ally

        gathered,    // id: the resource, by RES_NUM; 0: gold
        plundered,   // id: the resource
        killed,      // id: the troop of another player
        lostTroops,  // id: the troop
        beatRebel,   // id: the rebel; level: its level
        scouted,
        wounded,    // id: the troop of another player, which can be repaired
        wonBattle,  // a battle against another player
        ledRally,
        joinedRally,
        captured,  // the commander of another player
        wasCaptured,
        executed,
        wasExecuted,
        earnedBounty,  // num: the cash

        combinedMaterial,  // level: the new quality
        combinedGem,       // level: the new quality
        spunWheel,         // id: 1 for the common wheel, 2 for that with high stakes
        boundAccount,
        invited,
        referred,  // another player has named this one as the referrer

        helped,  // num: jobs of allies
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
