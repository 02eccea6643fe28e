// What things cost, and what happens when the player cannot pay.
//
//     <use name="buyBtn" layout="priceButton.lyt" caption="购买" .../>     offer(node<Button>("buyBtn"), 500, [this] { buy(); });
//     <use name="costs" layout="costRow.lyt" .../>                         showCosts(node("costs"), cost);
#pragma once

#include <cstdint>
#include <functional>

#include "engine/Button.h"
#include "rules/Resources.h"

bool ensureGold(int64_t price);  // false, with the prompt that leads to the store, when he has too little
bool ensureItem(int itemId);     // the same for what costs one item: he owns it, or has its price

std::string priceText(int64_t gold);  // "1,500"; "Free" where it costs nothing

// priceButton.lyt: a caption, if any, above a coin and the price. Its `coin` may be that of another currency.
void showPrice(engine::Button& button, int64_t price);
void offer(engine::Button& button, int64_t gold, std::function<void()> buy);  // `buy` runs only when he has the gold

// costRow.lyt: the five resources; what he lacks is red. Gives back whether he has it all.
bool showCosts(engine::Node& row, const rules::Resources& cost);
