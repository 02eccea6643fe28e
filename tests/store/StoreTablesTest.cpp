// The store's tables, and when the month card pays a reward.
#include <gtest/gtest.h>

#include "rules/Dates.h"
#include "rules/Products.h"
#include "rules/Store.h"

using namespace rules;

namespace {

// Level 0 stands for the stage's general list, and levels from 1 up index levelLists from 0:
// listOf(3, 4) reads the tables of "iapStage_3" and returns levelLists.at(3). A level beyond the
// lists throws instead of reading past their end.
const Table<SellRow>& listOf(int stage, int level) {
    std::string name = "iapStage_" + std::to_string(stage);
    const StoreStage& tables = getStoreStage(name);
    return level ? tables.levelLists.at(size_t(level - 1)) : tables.sellList;
}

}  // namespace

TEST(StoreTables, LinkEveryRowToAProductAGiftAndATheme) {
    for (int stage = 1; stage <= 5; ++stage)
        for (int level = 0; level <= PURCHASE_LEVELS; ++level) {
            // Stage 1 has its own row counts. In the other stages the general list has 275 rows
            // and each level list 251, so a row added to one list alone fails here.
            size_t rows = stage == 1 ? 265 : 275;
            if (level > 0) rows = stage == 1 ? 248 : 251;
            EXPECT_EQ(listOf(stage, level).size(), rows);
            for (const auto& [id, row] : listOf(stage, level)) {
                SCOPED_TRACE(testing::Message() << stage << " " << level << " " << id);
                // ASSERT ends the test at the first bad row, because the next check dereferences
                // product and would crash on null.
                const Product* product = getProduct("productGooglePlay", row.productKey);
                ASSERT_TRUE(product);
                ASSERT_EQ(product->productName, row.goodsName);
                const auto& gift = giftConfig.at(row.giftId);
                // A theme needs at least itemCount things to show. Chests and items count
                // together, with both flags of itemsFor set.
                ASSERT_GE(int(gift.chests.size() + gift.itemsFor(true, true).size()), themeConfig.at(row.theme).itemCount);
                // A row without a real period, whose end is equal to or before its start, must be
                // marked permanent, and no other row may be.
                ASSERT_EQ(row.permanent, row.endTime <= row.startTime);
            }
        }
}

TEST(StoreTables, HaveTheExpectedDatesGiftsAndRates) {
    const struct {
        int stage, level, id;
        const char* start;
        int giftId, theme;
        double rate;
    } samples[] = {{1, 0, 15, "2016-05-07 00:00:00", 85, 40, 33.41}, {1, 0, 265, "2016-08-05 21:00:00", 99, 12, 27.3},
                   {1, 1, 16, "2015-12-23 00:00:00", 70, 17, 35.46}, {1, 5, 227, "2016-07-21 00:00:00", 61, 12, 20.1},
                   {1, 3, 217, "2016-07-11 00:00:00", 19, 3, 21.86}, {2, 0, 24, "2016-06-05 00:00:00", 82, 35, 32.24},
                   {2, 0, 99, "2016-07-14 21:00:00", 93, 4, 29.14},  {2, 1, 123, "2016-04-05 00:00:00", 17, 3, 29.65},
                   {3, 0, 21, "2016-05-26 00:00:00", 88, 35, 26.87}, {3, 0, 99, "2016-07-14 21:00:00", 99, 12, 27.3},
                   {3, 4, 221, "2016-07-12 00:00:00", 25, 4, 20.88}, {3, 2, 26, "2015-12-30 00:00:00", 48, 10, 26.75},
                   {4, 0, 22, "2016-05-29 00:00:00", 89, 35, 27.53}, {4, 4, 221, "2016-07-12 00:00:00", 30, 5, 26.17},
                   {5, 0, 22, "2016-05-29 00:00:00", 90, 35, 28.02}, {5, 5, 20, "2015-12-24 00:00:00", 51, 19, 24.17}};
    for (const auto& sample : samples) {
        const SellRow& row = listOf(sample.stage, sample.level).at(sample.id);
        // The rate is compared exactly, so the table must give the same double as the literal
        // above.
        EXPECT_EQ(std::tuple(row.startTime, row.giftId, row.theme, row.giftRate),
                  std::tuple(dateToSecond(sample.start), sample.giftId, sample.theme, sample.rate))
            << sample.stage << " " << sample.level << " " << sample.id;
    }
}

// Days change at midnight, not 24 hours after a claim: a card from 15:00 on 1 July can be claimed
// nine hours later. Missed days are lost. On 7 July, with nothing claimed since the start, 25
// claims are left (7 to 31 July) and the next is day 6, as 30 - 25 + 1 = 6. With no claims left,
// nextDay returns to 1.
TEST(MonthCardRules, AllowOneClaimPerCalendarDay) {
    const struct {
        const char *claimed, *now;
        bool valid, open;
        int left, day;
    } cases[] = {{"2016-07-01 15:00:00", "2016-07-01 23:59:59", true, false, 30, 1},
                 {"2016-07-01 15:00:00", "2016-07-02 00:00:00", true, true, 30, 1},
                 {"2016-07-02 00:00:00", "2016-07-02 23:59:59", true, false, 29, 2},
                 {"2016-07-01 15:00:00", "2016-07-07 12:00:00", true, true, 25, 6},
                 {"2016-07-30 23:59:59", "2016-07-31 23:59:59", true, true, 1, 30},
                 {"2016-07-31 08:00:00", "2016-07-31 23:59:59", true, false, 0, 1},
                 {"2016-07-30 08:00:00", "2016-08-01 00:00:00", false, false, 0, 1}};
    for (const auto& each : cases) {
        MonthCard card{dateToSecond("2016-07-01 15:00:00"), dateToSecond(each.claimed), dateToSecond(each.now)};
        EXPECT_EQ(std::tuple(card.isValid(), card.canClaim(), card.claimsLeft(), card.nextDay()),
                  std::tuple(each.valid, each.open, each.left, each.day))
            << each.now;
    }
}
