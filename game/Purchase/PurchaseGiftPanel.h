// A dialog with the whole contents of a pack. It closes when the player taps "buy"; order and payment go on without it.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/Purchase/PurchaseHelper.h"

class PurchaseGiftPanel : public Dialog {
 public:
    explicit PurchaseGiftPanel(Pack pack, PurchaseHelper::Done paid = {})
        : Dialog("PurchaseGiftPanel"), pack(std::move(pack)), paid(std::move(paid)) {}

 private:
    void setup() override;

    const Pack pack;
    const PurchaseHelper::Done paid;
};
