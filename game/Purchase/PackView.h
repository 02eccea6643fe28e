// Shows packs, wherever they are offered. The theme of a pack sets colour, emblem and ornaments of a few shared layouts.
#pragma once

#include "game/Common/Goods.h"
#include "game/Purchase/PurchaseHelper.h"

namespace PackView {

// Fills in a layout that includes purchaseBanner.lyt and purchaseButton.lyt: theme, name, bonus, remaining time and price.
void show(engine::Node& view, const Pack& pack, std::function<void()> buy);
void showPrice(engine::Node& view, const Pack& pack);

// Fills in purchaseUnit.lyt: the same, with the first contents of the pack and a button that leads to all of them.
void showCell(engine::Node& cell, const Pack& pack, std::function<void()> buy, std::function<void()> details);

std::vector<Goods> contentsOf(const Pack& pack);  // the chests for the alliance, then the items
Goods goodsOfChest(int chestId, int64_t num);
void showList(engine::Node& table, std::vector<Goods> goods);  // `table` has cells of rewardLine.lyt

}  // namespace PackView
