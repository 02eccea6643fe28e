// The items that a player owns, buys and uses. For now those that buildings take and bring.
#pragma once

#include "rules/Table.h"

namespace rules {

struct Item {
    Text itemName;
    std::string itemIcon;
    int sellLevel = 0;  // of the command center, from which on it is sold; 0: never
    void read(Row& row) { row("itemName", itemName)("itemIcon", itemIcon)("sellLevel", sellLevel); }
};
inline const Table<Item> itemConfig{"Configure/config_gp/Item", "itemConfig"};

// The free move of newcomers, and the level of the city that takes it back.
constexpr int NEWBIE_TELEPORT = 43, NEWBIE_ENDS = 6;

}  // namespace rules
