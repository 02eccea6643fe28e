// How many of each item the player owns. Items that stand for a material or a medal of the forge count there, never here.
#pragma once

#include <cstdint>
#include <map>

#include "proto/Rows.h"

namespace msg {
class ItemCount;
}

// What an action takes that spends an item: so many of it, or the price of one. Nobody pays a price that he was not shown.
struct ItemCost {
    int itemId = 0;
    int64_t num = 1;
    bool mayPay = false;  // he has none, and agreed to its price
};

namespace ItemData {

void syncItemInfoData(const msg::Rows<msg::ItemCount>& items);
const std::map<int, int64_t>& getItemInfo();
int64_t getItemNumber(int itemId);                // that he can still spend, so without those that a request is about to take
int64_t getNumberByType(int itemId);              // the same, or the forge's count of a material or medal
void increaseItem(int itemId, int64_t by);        // never below 0
void increaseItemByType(int itemId, int64_t by);  // the same, or the forge's material or medal: what rewards and uses call
ItemCost costOf(int itemId);                      // of one, as he is shown it now
void spend(const ItemCost& cost);                 // as the server does: what is owned, else its price
void removeItemLevel6();                          // the free move of newcomers is over
bool hasChangeNameItem();

}  // namespace ItemData
