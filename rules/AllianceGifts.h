// The gift chests of an alliance. Every member gets one, and opening it earns the alliance points for its gift level.
#pragma once

#include "rules/Dates.h"
#include "rules/Items.h"

namespace rules {

// Either an item, or loyalty for the member and as much honour for the alliance.
struct GiftReward {
    int item = 0, num = 0, loyalty = 0, weight = 0;
    void read(Row& row) { row.link("item", item, itemConfig)("num", num)("loyalty", loyalty)("weight", weight); }
};
struct GiftPool {
    std::vector<GiftReward> rewards;
    void read(Row& row) { row("rewards", rewards); }
};
inline const Table<GiftPool> chestRewardConfig{"Configure/config_gp/AllianceGift", "chestRewardConfig"};

// A kind of chest. Packs, events and mails refer to its key, which is also the `type` of a gift.
struct Chest {
    TextKey chestName;
    std::string giftIcon;
    int giftPoints = 0;
    std::vector<int> giftLv;  // the chest's reward pool for each gift level, from 1 on
    void read(Row& row) {
        row("chestName", chestName)("giftIcon", giftIcon)("giftPoints", giftPoints).link("giftLv", giftLv, chestRewardConfig);
    }
};
inline const Table<Chest> chestConfig{"Configure/config_gp/AllianceGift", "chestConfig"};

struct GiftLevel {
    int64_t exp = 0;  // needed for the next level; 0 for the highest
    void read(Row& row) { row("exp", exp); }
};
inline const Table<GiftLevel> allianceGiftExp{"Configure/config_gp/AllianceGift", "allianceGiftExp"};

enum GiftStatus : int { GIFT_WAITING, GIFT_OPENED, GIFT_EXPIRED };
constexpr int64_t GIFT_LIFETIME = DAY;

// Adds the points of an opened chest to an alliance's record. One chest raises the gift level by one at most.
template <class Alliance>
void addGiftPoints(Alliance& alliance, int chest) {
    int64_t needed = allianceGiftExp.at(alliance.gift_level()).exp;
    if (!needed) return;
    alliance.set_gift_exp(alliance.gift_exp() + chestConfig.at(chest).giftPoints);
    if (alliance.gift_exp() < needed) return;
    alliance.set_gift_exp(alliance.gift_exp() - needed);
    alliance.set_gift_level(alliance.gift_level() + 1);
}

}  // namespace rules
