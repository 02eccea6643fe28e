/*
 * Builds lists of items, each paired with the action that its button offers. Shop and gift lists
 * come from the configuration, the bag from the player's stock, and quick lists from what the
 * caller passes in. The first three are sorted; a quick list keeps the order it was given within
 * its owned and its sold part.
 */
#include "game/Item/ItemHelper.h"

#include <algorithm>

#include "game/Data/BuildingDataHelper.h"
#include "game/Data/ItemData.h"

using rules::getItem;

namespace {

ItemOffers sorted(ItemOffers offers) {
    // Compares the group first and the id second: group 2, id 90 comes before group 3, id 10.
    std::ranges::sort(offers, {}, [](const ItemOffer& offer) { return std::pair(getItem(offer.itemId).groupId, offer.itemId); });
    return offers;
}

}  // namespace

namespace ItemHelper {

bool isItemOpen(int itemId) { return getItem(itemId).isOpenAt(BuildingDataHelper::getCCLevel()); }

ItemOffers getShopItems(int tab) {
    ItemOffers offers;
    for (const auto& [id, item] : rules::itemConfig)
        if (item.shopTab == tab && isItemOpen(id)) offers.push_back({id, ItemOffer::buy});
    return sorted(std::move(offers));
}

ItemOffers getGiftItems(int tab) {
    ItemOffers offers;
    // Filters the shop's list, so gifts follow the same level rule and order.
    for (const ItemOffer& sold : getShopItems(tab))
        if (getItem(sold.itemId).canGift) offers.push_back({sold.itemId, ItemOffer::gift});
    return offers;
}

ItemOffers getMyItems(int tab) {
    ItemOffers offers;
    // Does not check isItemOpen(): an owned item stays listed even if the shop does not sell it at
    // this level.
    for (const auto& [id, count] : ItemData::getItemInfo())
        if (const auto& item = getItem(id); item.itemTab == tab && ItemData::getItemNumber(id) > 0)
            offers.push_back({id, item.canUseInPackage ? ItemOffer::use : ItemOffer::look});
    return sorted(std::move(offers));
}

ItemOffers getQuickItems(const std::vector<rules::QuickItem>& list) {
    ItemOffers owned, sold;
    for (const auto& [itemId, canHide] : list) {
        // An owned item is used from stock and never also offered for sale. `canHide` drops an
        // item only when the player has none.
        if (ItemData::getItemNumber(itemId) > 0) owned.push_back({itemId, ItemOffer::use});
        else if (!canHide && isItemOpen(itemId)) sold.push_back({itemId, ItemOffer::buyAndUse});
    }
    owned.insert(owned.end(), sold.begin(), sold.end());
    return owned;
}

}  // namespace ItemHelper
