/*
 * Stores one count per item id and passes ids that stand for a material or gem on to
 * `EquipMaterialGemHelper`. An action takes its cost from `costOf`, and `spend` later settles it.
 * `costOf` goes by the number still available, `spend` by the number stored.
 */
#include "game/Data/ItemData.h"

#include <algorithm>

#include "game/Core/State.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "rules/Items.h"
#include "rules/Numbers.h"

namespace {
constexpr int COMMANDER_RENAME = 593;
Synced<std::map<int, int64_t>> items;

// Uses `find` because `[]` would add an entry for each item asked about.
int64_t owned(int itemId) {
    auto found = items->find(itemId);
    return found == items->end() ? 0 : found->second;
}

}  // namespace

namespace ItemData {

void syncItemInfoData(const msg::Rows<msg::ItemCount>& list) {
    items->clear();
    for (const msg::ItemCount& item : list) (*items)[item.item()] = item.item_num();
}

const std::map<int, int64_t>& getItemInfo() { return *items; }

// With 3 owned and 4 under way, the result is 0, not -1.
int64_t getItemNumber(int itemId) { return std::max<int64_t>(0, owned(itemId) - RequestHelper::getUnderWay(itemId)); }

int64_t getNumberByType(int itemId) {
    if (int material = rules::getMaterialOfItem(itemId)) return EquipMaterialGemHelper::getMaterialNumById(material);
    if (int gem = rules::getGemOfItem(itemId)) return EquipMaterialGemHelper::getGemsNumById(gem);
    return getItemNumber(itemId);
}

void increaseItem(int itemId, int64_t by) {
    // Creates the entry if needed; one that falls to 0 stays in the map.
    int64_t& count = (*items)[itemId];
    count = std::max<int64_t>(0, rules::addAmounts(count, by));
}

void increaseItemByType(int itemId, int64_t by) {
    if (int material = rules::getMaterialOfItem(itemId)) EquipMaterialGemHelper::increaseMaterials(material, by);
    else if (int gem = rules::getGemOfItem(itemId)) EquipMaterialGemHelper::increaseGems(gem, by);
    else increaseItem(itemId, by);
}

ItemCost costOf(int itemId) { return {itemId, 1, getItemNumber(itemId) <= 0}; }

void spend(const ItemCost& cost) {
    // With 1 owned and 1 under way, `getItemNumber` would give 0 and gold would be taken instead
    // of the item. A cost of several items is never turned into gold.
    if (cost.num > 1 || owned(cost.itemId) > 0) increaseItem(cost.itemId, -cost.num);
    else UserData::increaseGold(-rules::getItem(cost.itemId).price);
}

void removeItemLevel6() { items->erase(rules::NEWBIE_TELEPORT); }
bool hasChangeNameItem() { return getItemNumber(COMMANDER_RENAME) > 0; }

}  // namespace ItemData
