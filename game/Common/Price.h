// Shows prices, and helps if the player cannot pay.
//
//     <use name="buyBtn" layout="priceButton.lyt" caption="购买" .../>     offer(node<Button>("buyBtn"), 500, [this] { buy(); });
//     <use name="costs" layout="costRow.lyt" .../>                         showCosts(node("costs"), cost);
#pragma once

#include <cstdint>
#include <functional>

#include "engine/Button.h"
#include "rules/Resources.h"

bool ensureGold(int64_t price);  // if the player has too little gold, offers the store and returns false
bool ensureItem(int itemId);     // true if the player owns the item; otherwise the same for its price

std::string priceText(int64_t gold);  // "1,500"; "Free" for 0

// Fills priceButton.lyt: a caption, if any, above a coin and the price. The layout's `coin` may show another currency.
void showPrice(engine::Button& button, int64_t price);
void offer(engine::Button& button, int64_t gold, std::function<void()> buy);  // calls `buy` only if the player has enough gold

// Fills costRow.lyt with the five resources, red where the player has too little. Returns whether all are enough.
bool showCosts(engine::Node& row, const rules::Resources& cost);
