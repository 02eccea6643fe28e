// What players do. Whoever lets it happen tells it here, once, after it is booked; quests, events and statistics listen:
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
        crafted,     // id: the equipment
        spentGold,   // told by every answer that leaves him with less

        usedItem,  // id: the item

        gathered,    // id: the resource, by RES_NUM
        plundered,   // id: the resource
        killed,      // id: the troop of another player
        lostTroops,  // id: the troop
        beatRebel,   // id: the rebel; level: its level
        scouted,

        helped,  // jobs of allies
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
