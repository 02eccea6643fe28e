/*
 * Resolves a shop section to its table of goods by name, and an item to its first row there; an
 * unknown name throws, an unknown item gives null.
 */
#include "rules/AllianceShop.h"

#include <stdexcept>

namespace rules {

const Table<AllianceGood>& AllianceSection::goods() const {
    for (const auto& table : allianceGoods)
        if (table.tableName() == itemType) return table;
    throw std::logic_error("the alliance shop has no goods named " + itemType);
}

const AllianceGood* AllianceSection::find(int item) const {
    for (const auto& [place, good] : goods())
        if (good.item == item) return &good;
    return nullptr;
}

}  // namespace rules
