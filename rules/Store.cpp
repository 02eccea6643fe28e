/*
 * Finds what a kingdom's store sells and counts the days of the month card. A kingdom leads to its
 * stage, and a stage to the offer, which is returned only while on sale. The card works in whole
 * days, so claims depend on midnights, not on the hour of purchase.
 */
#include "rules/Store.h"

#include <algorithm>

#include "rules/Dates.h"
#include "rules/Kingdoms.h"

namespace rules {

namespace {
constexpr int CARD_DAYS = 30;
}  // namespace

std::vector<Amount> PackContents::itemsFor(bool hasHighCasino, bool hasGiftMode) const {
    std::vector<Amount> wanted;
    for (const Amount& item : items)
        if (!(item.id == HIGH_CASINO_MODE && hasHighCasino) && !(item.id == GIFT_MODE && hasGiftMode)) wanted.push_back(item);
    return wanted;
}

void SellRow::read(Row& row) {
    row("productKey", productKey)("goodsName", goodsName)("giftDesc", giftDesc)("giftRate", giftRate)("permanent", permanent);
    row.link("giftId", giftId, giftConfig).link("theme", theme, themeConfig);
    std::string start, end;
    row("startTime", start)("endTime", end);
    startTime = dateToSecond(start);
    endTime = dateToSecond(end);
}

StoreStage::StoreStage(const std::string& module)
    : sellList(module.c_str(), "sellList"),
      levelLists{{{module.c_str(), "sellList1"},
                  {module.c_str(), "sellList2"},
                  {module.c_str(), "sellList3"},
                  {module.c_str(), "sellList4"},
                  {module.c_str(), "sellList5"}}} {}

// Each stage is built on first use and then kept; map entries do not move, so the reference stays
// valid.
const StoreStage& getStoreStage(const std::string& name) {
    static std::map<std::string, StoreStage> stages;
    return stages.try_emplace(name, "Configure/config_gp/" + name).first->second;
}

const StoreStage& storeOf(int kingdom) {
    const Nation* nation = nationConfig.find(kingdom);
    // A kingdom without a row uses the store of kingdom 1.
    return getStoreStage((nation ? *nation : nationConfig.at(1)).iap);
}

// The month card skips the check of the sale period. For level packs, level 1 uses `sellList1`;
// other modes ignore `level`.
const SellRow* findOffer(const StoreStage& stage, int mode, int level, int id, double now) {
    if (mode == MONTH_CARD) return id == MONTH_CARD_OFFER ? monthGift.find(id) : nullptr;
    const SellRow* row = nullptr;
    if (mode == STORE_PACK) row = stage.sellList.find(id);
    if (mode == LEVEL_PACK && level >= 1 && level <= PURCHASE_LEVELS) row = stage.levelLists[size_t(level - 1)].find(id);
    return row && row->isOnSale(now) ? row : nullptr;
}

// The day of purchase does not count: a card bought on day 100 ends as day 131 begins, leaving
// days 101 to 130 for claims.
int64_t MonthCard::endTime() const { return boughtAt ? (boughtAt / DAY + 1 + CARD_DAYS) * DAY : 0; }
int64_t MonthCard::nextMidnight() const { return (now / DAY + 1) * DAY; }
bool MonthCard::canClaim() const { return isValid() && claimedAt / DAY < now / DAY; }

int MonthCard::claimsLeft() const {
    if (!isValid()) return 0;
    int64_t days = endTime() / DAY - now / DAY;
    if (!canClaim()) --days;  // today's reward is taken, or the card was bought today
    // On the day of purchase the difference is 31, so the cap keeps the result within the card's
    // 30 rewards.
    return int(std::min<int64_t>(days, CARD_DAYS));
}

// With 29 claims left the next reward is number 2; with none left it starts over at 1.
int MonthCard::nextDay() const { return claimsLeft() ? CARD_DAYS - claimsLeft() + 1 : 1; }

}  // namespace rules
