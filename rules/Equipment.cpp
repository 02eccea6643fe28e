/*
 * Loads the rows for materials, medals and equipment, and searches them backwards: from an item to
 * its row, and from a set of material types to the recipe made of them.
 */
#include "rules/Equipment.h"

#include <algorithm>

namespace rules {

namespace {

template <class R>
int idOfItem(const Table<R>& table, int itemId) {
    // Scans the whole table; if several rows share an item, the first one wins.
    for (auto& [id, row] : table)
        if (row.itemId == itemId) return id;
    return 0;
}

}  // namespace

void Material::read(Row& row) {
    row("materialType", materialType)("materialQuality", materialQuality)("itemId", itemId);
    row("materialName", materialName)("icon", icon).link("combineId", combineId, material);
}

void Gem::read(Row& row) {
    row("gemType", gemType)("gemLevel", gemLevel)("itemId", itemId)("buff", buff);
    row("gemName", gemName)("gemDesc", gemDesc)("gemIcon", gemIcon).link("combineId", combineId, gem);
}

void Equipment::read(Row& row) {
    row("equipPositionId", equipPositionId)("property", property)("equipType", equipType)("equipLevel", equipLevel);
    row("equipName", equipName)("equipDesc", equipDesc)("equipIcon", equipIcon)("price", price);
    // The qualifier is needed because the member `material` hides the table of that name.
    row("material", material)("buffs", buffs).link("reward", reward, rules::material);
}

int getMaterialOfItem(int itemId) { return idOfItem(material, itemId); }
int getGemOfItem(int itemId) { return idOfItem(gem, itemId); }

int getEquipmentOf(std::vector<int> materialTypes) {
    // Built on the first call and reused afterwards, so it keeps the rows as they were then.
    static const auto families = [] {
        std::map<std::vector<int>, int> byTypes;
        for (auto& [id, row] : equipment) {
            // Only the lowest quality is indexed, which makes the result the first row of its
            // family.
            if (row.property != 1) continue;
            auto types = row.material;
            std::sort(types.begin(), types.end());
            byTypes[types] = id;
        }
        return byTypes;
    }();
    // Both sides are sorted, so order is ignored but repeats count: types 1, 1, 2 differ from 1,
    // 2.
    std::sort(materialTypes.begin(), materialTypes.end());
    auto found = families.find(materialTypes);
    return found == families.end() ? 0 : found->second;
}

}  // namespace rules
