// Finds the packs that are on sale, orders them and starts their payment, and claims the rewards for buying. The goods themselves
// arrive with the server's reward push.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/Core/Expiring.h"
#include "rules/Store.h"

// An offer as it was shown. An order is for exactly this offer, whatever has changed since.
struct Pack {
    int id = 0;  // of the row `sellInfo`
    rules::SellRow sellInfo;
    rules::SaleMode mode = rules::STORE_PACK;
    int level = 0;  // purchase level of the buyer
};

namespace PurchaseHelper {

using Done = ExpiringCallback<>;

std::vector<Pack> getStorePacks();       // in the order of the store: the level pack, then from the last row to the first
std::vector<Pack> getGoldEvenInfo();     // the limited-time packs of the store, the last row first
std::optional<Pack> getCanBuyGoodsId();  // the level pack that is on sale now

std::string getPrice(const Pack& pack);

// Orders the pack and starts the payment; `paid` runs when it has succeeded. If the pack has expired, a notice says so, and
// `over` runs when the notice closes.
void getListNo(const Pack& pack, Done paid = {}, Done over = {});

void claimFirstPayReward(Done done = {});
void claimAccumulateReward();  // the reward of the next stage

enum FunnelStep { BROWSED = 1, ORDERED, PAID };
void logFunnel(FunnelStep step);

}  // namespace PurchaseHelper
