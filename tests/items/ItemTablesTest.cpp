// The tables of items and chests add up, and agree with those of the forge.
#include <gmock/gmock.h>

#include <set>

#include "rules/Equipment.h"
#include "rules/Items.h"

using namespace rules;
using Kind = Item::Kind;

// Pins the totals of the tables, so an intended change to a row may need new numbers here. Both
// maps cover all items: the counts per tab add up to 740 in each.
TEST(ItemTables, HaveTheExpectedCountsPricesAndChestWeights) {
    std::map<int, int> shop, bag;
    int gifts = 0, batches = 0, offered = 0, withoutKind = 0;
    for (const auto& [id, item] : itemConfig) {
        ++shop[item.shopTab];
        ++bag[item.itemTab];
        gifts += item.canGift;
        batches += item.canBatch;
        offered += bool(item.sellLevel);
        withoutKind += item.kind == Kind::none;
    }
    EXPECT_EQ(itemConfig.size(), 740u);
    EXPECT_EQ(shop, (std::map<int, int>{{0, 607}, {1, 40}, {2, 12}, {3, 20}, {4, 36}, {5, 25}}));
    EXPECT_EQ(bag, (std::map<int, int>{{0, 116}, {1, 343}, {2, 16}, {3, 35}, {4, 66}, {5, 164}}));
    EXPECT_EQ(std::tuple(gifts, batches, offered, withoutKind), std::tuple(103, 362, 197, 7));

    for (auto [id, price] : {std::pair{166, 2}, {186, 40}, {212, 900}, {236, 39}, {264, 20000}, {369, 30}, {404, 15000}})
        EXPECT_EQ(getItem(id).price, price) << id;
    // sum is a copy that starts at the expected total and loses the weight of each reward, so it
    // ends at 0 only if the weights add up exactly.
    for (auto [id, sum] : {std::pair{2001, 108444}, {2003, 322356}, {2004, 63252}, {2019, 7000}, {2021, 50450}, {2026, 50000}}) {
        for (const auto& reward : randomChestConfig.at(id).rewards) sum -= reward.weight;
        EXPECT_EQ(sum, 0) << id;
    }
}

TEST(ItemTables, HaveAnItemForEachChestAndNoneContainingItself) {
    // Sets count a chest once, however many items open it. A random chest counts only if it has a
    // row of its own, while entries adds up the contents over all items.
    std::set<int64_t> fixed, random;
    size_t entries = 0;
    for (const auto& [id, item] : itemConfig) {
        if (item.kind == Kind::openChest) fixed.insert(item.amount());
        if (item.kind == Kind::randomChest && randomChestConfig.find(int(item.amount()))) random.insert(item.amount());
        for (const Amount& inside : contentsOf(item)) {
            EXPECT_NE(inside.id, id);
            ++entries;
        }
    }
    EXPECT_EQ(std::tuple(fixed.size(), random.size(), entries), std::tuple(156u, 26u, 542u));
}

TEST(ItemTables, MatchTheGemsAndMaterialsOfTheForge) {
    for (const auto& [id, item] : itemConfig) {
        // Items of other kinds are checked as well: the lookup must return 0 for them, so a wrong
        // match fails too.
        EXPECT_EQ(getGemOfItem(id), item.kind == Kind::getGem ? item.amount() : 0) << id;
        EXPECT_EQ(getMaterialOfItem(id), item.kind == Kind::getMaterial ? item.amount() : 0) << id;
    }
}
