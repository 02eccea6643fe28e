// Small changes that the server pushes to a player, each with a type, an id and a count. Rewards of quests have the same form.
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
        funds,  // honour of the player's alliance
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
