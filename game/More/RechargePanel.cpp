/*
 * Draws the pack that can be bought now, and draws it again after a reward or an order, always
 * through `showPack`.
 */
#include "game/More/RechargePanel.h"

#include "game/Loading/Application/VDAppDelegate.h"
#include "game/Purchase/PackView.h"

void RechargeEventPanel::setup() {
    load("moreFunctionPurchasePanel.lyt");
    pushes.on(CALLBACK_TYPE::REWARD_BACK_LIST, [this] {
        if (VDAppDelegate::getIsForeground()) showPack();
        else VDAppDelegate::registerFunc(name(), whileOpen([this] { showPack(); }));
    });
    showPack();
}

void RechargeEventPanel::showPack() {
    auto pack = PurchaseHelper::getCanBuyGoodsId();
    node("offerNode").setVisible(pack.has_value());
    node("noGoodsLabel").setVisible(!pack);
    if (!pack) return;
    // The handler copies the pack, because the local optional is gone by the time of the tap.
    PackView::show(layer(), *pack,
                   [this, pack = *pack] { PurchaseHelper::getListNo(pack, {}, whileOpen([this] { showPack(); })); });
    PackView::showList(node("moreFuncPurchaseContent"), PackView::contentsOf(*pack));
}
