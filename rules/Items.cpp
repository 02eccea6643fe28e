/*
 * Fills items from their table rows and works out from them the frame colour, whether gold can buy
 * them, and what a chest holds and is worth. Ids are looked up through `getItem`, which has an
 * answer even for an unknown one, so sums and sale checks need no test of their own. `quality`
 * goes furthest: without a fixed value or a price, it opens the chest with `contentsOf` and adds
 * up the prices with `worthOf`.
 */
#include "rules/Items.h"

#include <algorithm>

namespace rules {

namespace {

// The values of the column `itemType`, in the order of `Item::Kind`.
constexpr std::string_view KINDS[] = {"",
                                      "getResource",
                                      "getChips",
                                      "addExp",
                                      "addVitality",
                                      "addVipPoints",
                                      "activeVip",
                                      "addBuff",
                                      "speedUp",
                                      "marchSpeedUp",
                                      "randomTeleport",
                                      "advancedTeleport",
                                      "newBieTeleport",
                                      "superTeleport",
                                      "commanderRename",
                                      "cityRename",
                                      "allianceRename",
                                      "commanderChange",
                                      "profileChange",
                                      "buildingItem",
                                      "questRefresh",
                                      "skillReset",
                                      "commanderResurrect",
                                      "marchRecall",
                                      "addTreasure",
                                      "getGem",
                                      "getMaterial",
                                      "openChest",
                                      "randomChest"};
// Checks only the count. Two names in the wrong order would still compile and give items the wrong
// kind.
static_assert(std::size(KINDS) == size_t(Item::Kind::randomChest) + 1);

// The least worth of an item, in gold, for each quality from 2 to 6.
constexpr int64_t QUALITY_FROM[] = {100, 400, 1200, 4000, 15000};

}  // namespace

void Item::read(Row& row) {
    row("itemName", itemName)("itemDesc", itemDesc)("useTip", useTip)("itemIcon", itemIcon)("usePara", usePara)("price", price);
    row("shopTab", shopTab)("itemTab", itemTab)("groupId", groupId)("canUseInPackage", canUseInPackage)("canGift", canGift);
    row("canBatch", canBatch)("batchLimit", batchLimit)("itemProperty", itemProperty)("rarity", rarity);
    row("canUse", canUse)("itemTypeId", itemTypeId)("capacity", capacity);
    // Without this column `sellLevel` stays empty, and `isOpenAt` is then false at every city
    // level, unlike with a level of 0.
    if (row.has("sellLevel")) row("sellLevel", sellLevel.emplace());

    std::string itemType;
    row("itemType", itemType);
    // The position in `KINDS` is the value of the enum. An unknown name leaves `kind` at `none`.
    if (auto known = std::ranges::find(KINDS, itemType); known != std::end(KINDS)) kind = Kind(known - KINDS);
}

int Item::quality() const {
    if (rarity) return rarity;
    if (kind == Kind::getGem || kind == Kind::getMaterial || itemProperty > 1) return itemProperty;
    int64_t worth = price ? price : worthOf(contentsOf(*this));
    // Counts the thresholds that the worth has reached: 399 passes only 100 and gives 2, exactly
    // 400 gives 3, and 15000 or more gives 6.
    return 1 + int(std::ranges::upper_bound(QUALITY_FROM, worth) - QUALITY_FROM);
}

const Item& getItem(int itemId) {
    // Built once, so the returned reference stays valid. Its price and shop tab are 0, so it adds
    // nothing to a sum and is not sold.
    static const Item unknown = [] {
        Item item;
        item.itemName.key = "未知道具";
        item.itemIcon = "item_40020.png";
        return item;
    }();
    const Item* item = itemConfig.find(itemId);
    return item ? *item : unknown;
}

bool isSold(int itemId, int cityLevel) {
    const Item& item = getItem(itemId);
    if (item.kind == Item::Kind::randomChest) return item.shopTab;  // the forge sells them at any city level
    // A priced chest needs no shop tab, but still needs a `sellLevel` that the city has reached.
    bool buildingPack = item.kind == Item::Kind::openChest && item.price;
    return (item.shopTab || buildingPack) && item.isOpenAt(cityLevel);
}

int64_t worthOf(const std::vector<Amount>& items) {
    int64_t worth = 0;
    // A chest among the items counts with its own price, not with its contents.
    for (const auto& [id, num] : items) worth += getItem(id).price * num;
    return worth;
}

std::vector<Amount> contentsOf(const Item& item) {
    if (item.kind != Item::Kind::openChest) return {};
    const auto& items = itemChestConfig.at(int(item.amount())).items;
    return {items.begin(), items.end()};
}

std::vector<QuickItem> QuickList::rows() const {
    std::vector<QuickItem> all;
    // Keeps the table's order and leaves `canHide` for the caller to apply.
    for (const auto& [place, row] : table) all.push_back(row);
    return all;
}

}  // namespace rules
