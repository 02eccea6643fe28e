// How many of each item the player owns. Items that stand for a material or a medal of the forge count there, never here.
#pragma once

#include <cstdint>
#include <map>

#include "proto/Rows.h"

namespace msg {
class ItemCount;
}

namespace ItemData {

void syncItemInfoData(const msg::Rows<msg::ItemCount>& items);
const std::map<int, int64_t>& getItemInfo();
int64_t getItemNumber(int itemId);
int64_t getNumberByType(int itemId);              // the same, or the forge's count of a material or medal
void increaseItem(int itemId, int64_t by);        // never below 0
void increaseItemByType(int itemId, int64_t by);  // the same, or the forge's material or medal: what rewards and uses call
void spendItem(int itemId);                       // as the server does: one that is owned, else its price
void removeItemLevel6();                          // the free move of newcomers is over
bool hasChangeNameItem();

}  // namespace ItemData
