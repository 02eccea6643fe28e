// Determines which items the shop, the bag and the prompts list, in which order, and with which action.
#pragma once

#include <vector>

#include "rules/Items.h"

struct ItemOffer {
    enum Action { look, use, buy, buyAndUse, gift };
    int itemId = 0;
    Action action = look;
    bool operator==(const ItemOffer&) const = default;
};
using ItemOffers = std::vector<ItemOffer>;

namespace ItemHelper {

bool isItemOpen(int itemId);  // whether the item is for sale at the level of the player's city

// `tab` is one of rules::ItemTab.
ItemOffers getShopItems(int tab);
ItemOffers getGiftItems(int tab);
ItemOffers getMyItems(int tab);

// Returns the items of a prompt's list: first what the player owns, then what can be bought and used at once.
ItemOffers getQuickItems(const std::vector<rules::QuickItem>& list);

}  // namespace ItemHelper
