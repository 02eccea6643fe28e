// The player's chests from their alliance. Opening one adds points towards the alliance's gift level, which is shown at the top.
// Opened and expired ones can be cleared away.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/alliance_store.pb.h"

class AllianceGiftPanel : public Screen {
 public:
    AllianceGiftPanel() : Screen("AllianceGiftPanel") {}

    // Call this often. While there are unopened gifts, it fetches their number every ten minutes: the server sends no push when
    // one expires.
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
