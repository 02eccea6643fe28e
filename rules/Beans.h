// The small changes that the server tells a player of, each a type, an id and a count. The rewards of quests are written so too.
#pragma once

#include <cstdint>

namespace rules {

struct Bean {
    enum : int {
        gold = 1,
        food,
        wood,
        oil,
        steel,
        cash,
        loyalty,
        funds,  // of his alliance
        material,
        gem,
        equipment,
        power,
        exp,  // of the commander, before buffs
        troop,
        questCompleted,
        mail,
        trap,
        item,
    };
    int type = 0, id = 0;
    int64_t count = 0;
};

}  // namespace rules
