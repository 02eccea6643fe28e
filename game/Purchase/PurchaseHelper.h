// Which packs are on sale, the road from a pack to its payment, and the claims of the rewards for buying. No goods arrive here:
// the server delivers them with its reward push.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "rules/Store.h"

// An offer as it was shown; its order names just this, whatever has changed since.
struct Pack {
    int id = 0;  // of its row
    rules::SellRow sellInfo;
    rules::SaleMode mode = rules::STORE_PACK;
    int level = 0;  // of the buyer
};

namespace PurchaseHelper {

using Done = std::function<void()>;

std::vector<Pack> getStorePacks();       // in the order of the store: the level pack, then from the last row to the first
std::vector<Pack> getGoldEvenInfo();     // the dated ones of the store's own list, the last row first
std::optional<Pack> getCanBuyGoodsId();  // the level pack of the day

std::string getPrice(const Pack& pack);

// Orders the pack and lets the player pay; `paid` runs when he has. A pack whose time is over gets a notice instead, whose
// closing runs `over`.
void getListNo(const Pack& pack, Done paid = {}, Done over = {});

void claimFirstPayReward(Done done = {});
void claimAccumulateReward();  // of the next stage

enum FunnelStep { BROWSED = 1, ORDERED, PAID };
void logFunnel(FunnelStep step);

}  // namespace PurchaseHelper
