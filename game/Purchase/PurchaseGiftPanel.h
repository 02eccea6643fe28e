// One pack with all that it holds. Buying closes it at once; order and payment go on without it.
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
