// The player's chests from their alliance, which can be opened until they expire, and cleared away after that. Opening one raises
// the alliance's gift level, shown at the top.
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
