/*
 * Copies the columns of the buff tables into their structs; a column has the same name as its
 * field, so both must be renamed together.
 */
#include "rules/Buffs.h"

namespace rules {

void BuffItem::read(Row& row) {
    row("buffTab", buffTab).link("buffTypeId", buffTypeId, buffDescConfig);
    row("effectDuration", effectDuration)("effectPara", effectPara)("buffName", buffName)("buffDesc", buffDesc);
}

void BuffGroup::read(Row& row) {
    row("buffIcon", buffIcon)("ifAllianceStore", ifAllianceStore)("isInSale", isInSale);
    // The ids refer to rows of `buffList`, which are the shop's items, not buff ids.
    row.link("buffListId", buffListId, buffList);
    row("buffName", buffName)("buffDesc", buffDesc)("buffDetails", buffDetails);
}

void InforLine::read(Row& row) {
    row("tabId", tabId)("InforName", InforName)
        .link("buffType", buffType, buffDescConfig)("figure", figure)("buffPara", buffPara);
}

}  // namespace rules
