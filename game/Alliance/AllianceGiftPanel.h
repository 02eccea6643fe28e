// The player's chests from his alliance: he opens them while they last and clears away the others. Opening raises the alliance's
// gift level, which stands above them.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/alliance_store.pb.h"

class AllianceGiftPanel : public Screen {
 public:
    AllianceGiftPanel() : Screen("AllianceGiftPanel") {}

    // Nobody tells of a gift that expires. Called often, this has those that wait counted anew from time to time.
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
