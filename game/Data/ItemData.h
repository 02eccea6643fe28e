// The number of each item that the player owns. Items that stand for a material or medal are counted in EquipMaterialGemHelper.h.
#pragma once

#include <cstdint>
#include <map>

#include "proto/Rows.h"

namespace msg {
class ItemCount;
}

// The cost of an action that uses an item: `num` of the item or, if one is needed and the player has none, its price. The player
// pays only a price that was shown.
struct ItemCost {
    int itemId = 0;
    int64_t num = 1;
    bool mayPay = false;  // the player has none, and accepts the price
};

namespace ItemData {

void syncItemInfoData(const msg::Rows<msg::ItemCount>& items);
const std::map<int, int64_t>& getItemInfo();
int64_t getItemNumber(int itemId);                // without those that pending requests will use
int64_t getNumberByType(int itemId);              // for a material or medal, the number in the forge
void increaseItem(int itemId, int64_t by);        // never below 0
void increaseItemByType(int itemId, int64_t by);  // for items, materials and medals
ItemCost costOf(int itemId);                      // the cost of using one, as it is now
void spend(const ItemCost& cost);                 // takes the items or, if one is needed and none is owned, its price
void removeItemLevel6();                          // removes the free teleport of new players
bool hasChangeNameItem();

}  // namespace ItemData
