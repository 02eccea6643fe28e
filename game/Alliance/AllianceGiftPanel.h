// The chests that the player has received from their alliance. They can be opened until they expire; opened and expired ones can
// be cleared away. Opening a chest raises the alliance's gift level, which is shown at the top.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/alliance_store.pb.h"

class AllianceGiftPanel : public Screen {
 public:
    AllianceGiftPanel() : Screen("AllianceGiftPanel") {}

    // Call this often: every ten minutes it fetches the number of unopened gifts, as the server sends no push when a gift
    // expires.
    static void watchExpiry();

 private:
    void setup() override;
    void refresh() override;
    void query();
    void expire();
    void countWaiting() const;
    void showLevel();
    void show(engine::Node& cell, const msg::AllianceGift& gift);
    void openGift(int64_t giftId);
    void clear(std::vector<int64_t> giftIds);

    std::vector<msg::AllianceGift> gifts;
};
