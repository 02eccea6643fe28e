// Which items the shop, the bag and the prompts list, in which order, and what each of them offers to do.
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

bool isItemOpen(int itemId);  // for sale to a city like the player's

// By their rules::ItemTab.
ItemOffers getShopItems(int tab);
ItemOffers getGiftItems(int tab);
ItemOffers getMyItems(int tab);

// Of a prompt's list, first what the player owns, then what he can buy and use at once.
ItemOffers getQuickItems(const std::vector<rules::QuickItem>& list);

}  // namespace ItemHelper
