// The chests that all members of an alliance get at once, and the gift level that opening them raises.
#pragma once

#include "rules/Dates.h"
#include "rules/Items.h"

namespace rules {

// Either an item, or loyalty for the member and as much honour for his alliance.
struct GiftReward {
    int item = 0, num = 0, loyalty = 0, weight = 0;
    void read(Row& row) { row.link("item", item, itemConfig)("num", num)("loyalty", loyalty)("weight", weight); }
};
struct GiftPool {
    std::vector<GiftReward> rewards;
    void read(Row& row) { row("rewards", rewards); }
};
inline const Table<GiftPool> chestRewardConfig{"Configure/config_gp/AllianceGift", "chestRewardConfig"};

// By the kind of chest: the `type` of a gift, and the chest that packs, events and mails name.
struct Chest {
    TextKey chestName;
    std::string giftIcon;
    int giftPoints = 0;
    std::vector<int> giftLv;  // the pool that it draws from, at gift level 1 first
    void read(Row& row) {
        row("chestName", chestName)("giftIcon", giftIcon)("giftPoints", giftPoints).link("giftLv", giftLv, chestRewardConfig);
    }
};
inline const Table<Chest> chestConfig{"Configure/config_gp/AllianceGift", "chestConfig"};

struct GiftLevel {
    int64_t exp = 0;  // that leads to the next level; the highest has none
    void read(Row& row) { row("exp", exp); }
};
inline const Table<GiftLevel> allianceGiftExp{"Configure/config_gp/AllianceGift", "allianceGiftExp"};

enum GiftStatus : int { GIFT_WAITING, GIFT_OPENED, GIFT_EXPIRED };
constexpr int64_t GIFT_LIFETIME = DAY;

// Books an opened chest in an alliance's record. One chest raises the level by one at most.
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
