// The offers of the store for real money: packs, which depend on the kingdom, and the month card.
#pragma once

#include <array>

#include "rules/AllianceGifts.h"
#include "rules/Items.h"

namespace rules {

enum SaleMode : int { STORE_PACK = 1, LEVEL_PACK, MONTH_CARD };

// Each level pack that a player buys unlocks the next list, which has larger packs.
constexpr int PURCHASE_LEVELS = 5;
constexpr int getPurchaseLevel(int levelPacksBought) {
    if (levelPacksBought < 0) return 1;
    return levelPacksBought < PURCHASE_LEVELS ? levelPacksBought + 1 : PURCHASE_LEVELS;
}

// The look of a pack.
struct StoreTheme {
    int itemCount = 0;       // how many of the pack's chests and items the list shows
    std::vector<int> color;  // red, green, blue
    std::string emblem, ornament;
    std::string mainPanel;  // the picture of its button on the main screen
    void read(Row& row) {
        row("itemCount", itemCount)("color", color)("emblem", emblem)("ornament", ornament)("mainPanel", mainPanel);
    }
};
inline const Table<StoreTheme> themeConfig{"Configure/config_gp/iapBase", "themeConfig"};

// The contents of a pack, apart from its gold.
struct PackContents {
    struct Chests : Amount {
        void read(Row& row) { row.link("id", id, chestConfig)("num", num); }
    };
    std::vector<Chests> chests;  // for every member of the buyer's alliance
    std::vector<ItemAmount> items;
    void read(Row& row) { row("chests", chests)("items", items); }

    // Returns the items, except for those that unlock what the player already has.
    std::vector<Amount> itemsFor(bool hasHighCasino, bool hasGiftMode) const;
};
inline const Table<PackContents> giftConfig{"Configure/config_gp/iapGift", "giftConfig"};

struct SellRow {
    int productKey = 0, giftId = 0, theme = 0;
    std::string goodsName;  // in English; shown translated
    TextKey giftDesc;
    double giftRate = 0;  // the advertised bonus
    bool permanent = false;
    int64_t startTime = 0, endTime = 0;
    void read(Row& row);

    bool isOnSale(double now) const { return permanent || (double(startTime) <= now && now < double(endTime)); }
};

struct StoreStage {
    explicit StoreStage(const std::string& module);
    Table<SellRow> sellList;
    std::array<Table<SellRow>, PURCHASE_LEVELS> levelLists;
};
// The packs on offer depend on the stage of a kingdom, which `Nation::iap` names. Each stage is loaded on its first use: a client
// needs one, the server those of its players' kingdoms.
const StoreStage& getStoreStage(const std::string& name);
const StoreStage& storeOf(int kingdom);

// Returns the row that an order names; nullptr if it is not on sale. `level` matters only for level packs.
const SellRow* findOffer(const StoreStage& stage, int mode, int level, int id, double now);

// --- the month card

inline const Table<SellRow> monthGift{"Configure/config_gp/iapGift", "monthGift"};
inline const Table<PackContents> monthConfig{"Configure/config_gp/iapGift", "monthConfig"};  // keyed by the day of the card
constexpr int MONTH_CARD_OFFER = 1;  // the row of `monthGift` that is sold, at any date

// A month card brings a reward on each of the thirty days (UTC) after the day of its purchase. Rewards that are not claimed on
// their day are lost.
struct MonthCard {
    int64_t boughtAt = 0, claimedAt = 0, now = 0;

    int64_t endTime() const;  // 0 for a card that was never bought
    int64_t nextMidnight() const;
    bool isValid() const { return now < endTime(); }
    bool canClaim() const;
    int claimsLeft() const;
    int nextDay() const;  // the day of the card whose reward comes next, from 1
};

}  // namespace rules
