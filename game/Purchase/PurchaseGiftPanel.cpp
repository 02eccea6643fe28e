/*
 * Lists a pack's contents; a tap closes the dialog, then orders with the caller's `paid`.
 */
#include "game/Purchase/PurchaseGiftPanel.h"

#include "game/Purchase/PackView.h"

void PurchaseGiftPanel::setup() {
    PackView::show(load("purchaseGiftPanel.lyt"), pack, [this] {
        close();
        PurchaseHelper::getListNo(pack, paid);
    });
    PackView::showList(node("itemRewardNode"), PackView::contentsOf(pack));
}
