// Shows things that a player gets or owns: a single one in its frame, or a whole reward.
//
//     <use name="item" layout="itemFrame.lyt" .../>          showItem(cell.get("item"), itemId, count);
//     <node name="rewards" flow="grid" fit="h" .../>         showRewards(node("rewards"), goodsOf(reward));
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/Node.h"
#include "rules/Reward.h"

struct Goods {
    std::string icon, name;  // the name in the player's language
    int64_t num = 0;
    int quality = 1;   // 1 to 6
    int64_t size = 0;  // what each one contains, such as 1000 food; 0: not shown
};

Goods goodsOfItem(int itemId, int64_t num = 0);
Goods goodsOfResource(int code, int64_t num);  // 0: gold; else one of RES_NUM
std::vector<Goods> goodsOf(const std::vector<rules::Amount>& items);
std::vector<Goods> goodsOf(const rules::Reward& reward);      // without amounts of 0
std::string listOf(const std::vector<rules::Amount>& items);  // "100 Gold × 2, Truce × 1"

void showGoods(engine::Node& frame, const Goods& goods);  // fills itemFrame.lyt; hides a count of 0
inline void showItem(engine::Node& frame, int itemId, int64_t num = 0) { showGoods(frame, goodsOfItem(itemId, num)); }
void showRewardLine(engine::Node& line, const Goods& goods);  // fills rewardLine.lyt, which can also be a list's cell

// How `showRewards` fills a node, which must arrange its children and have a light background.
enum class RewardLook {
    tiles,  // frames with the name below, 150 wide: for a row or a grid
    lines,  // frame, name and count, as wide as the node: for a column
};
void showRewards(engine::Node& box, const std::vector<Goods>& goods, RewardLook look = RewardLook::tiles);
