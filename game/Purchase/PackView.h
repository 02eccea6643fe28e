// How a pack looks wherever it is offered. The layouts are few; its theme gives them their colour, emblem and ornaments.
#pragma once

#include "game/Common/Goods.h"
#include "game/Purchase/PurchaseHelper.h"

namespace PackView {

// On a layout with purchaseBanner.lyt and purchaseButton.lyt: dress, name, bonus, time left and price.
void show(engine::Node& view, const Pack& pack, std::function<void()> buy);
void showPrice(engine::Node& view, const Pack& pack);

// purchaseUnit.lyt: the same, with the first of its contents and a button that leads to all of them.
void showCell(engine::Node& cell, const Pack& pack, std::function<void()> buy, std::function<void()> details);

std::vector<Goods> contentsOf(const Pack& pack);  // the chests for the alliance, then the items
Goods goodsOfChest(int chestId, int64_t num);
void showList(engine::Node& table, std::vector<Goods> goods);  // whose cell is rewardLine.lyt

}  // namespace PackView
