/*
 * Fills the store with one cell per pack, and supplies the main screen with its offers. The list
 * of packs is taken once in `setup`, while `refresh` redraws the progress towards the next reward.
 * Hooks registered at start connect the store button and the offers.
 */
#include "game/Purchase/PurchasePanel.h"

#include "engine/TableView.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Start.h"
#include "game/GameLayer/HudEntries.h"
#include "game/GameLayer/TopLayer.h"
#include "game/Purchase/AccumulatePanel.h"
#include "game/Purchase/PackView.h"
#include "game/Purchase/PurchaseGiftPanel.h"
#include "proto/reward.pb.h"

namespace {

// Returns the limited-time packs, or the level pack if there are none.
std::vector<TopLayer::Offer> offersOfMainScreen() {
    auto packs = PurchaseHelper::getGoldEvenInfo();
    // Two limited-time packs give two offers; with none, the level pack gives one, or the list
    // stays empty.
    if (auto levelPack = PurchaseHelper::getCanBuyGoodsId(); levelPack && packs.empty()) packs.push_back(*levelPack);
    std::vector<TopLayer::Offer> offers;
    for (const Pack& pack : packs)
        offers.push_back({rules::themeConfig.at(pack.sellInfo.theme).mainPanel, double(pack.sellInfo.endTime)});
    return offers;
}

const HudEntry::Registration store{{"buySprite", PurchasePanel::open}};
const Start showOffers{[] { TopLayer::offers = offersOfMainScreen; }};

}  // namespace

PurchasePanel::PurchasePanel() : CommonTopPanel("PurchasePanel", GetLanByKey("商城")) {}

void PurchasePanel::setup() {
    load("purchasePanel.lyt");
    showGoldOnly();
    auto packs = PurchaseHelper::getStorePacks();
    // The row callback owns a copy of the list, because it is still needed after `setup` has
    // returned.
    node<engine::TableView>("purchaseScrollview").setRows(int(packs.size()), [packs](engine::Node& cell, int row) {
        const Pack& pack = packs[size_t(row)];
        PackView::showCell(
            cell, pack, [pack] { PurchaseHelper::getListNo(pack); }, [pack] { UIViewLayer::open<PurchaseGiftPanel>(pack); });
    });

    node<engine::Button>("rewardBtn").onClick(PurchaseHelper::claimAccumulateReward);

    pushes.on(CALLBACK_TYPE::REWARD_BACK_LIST, [this](const msg::RewardNotifyResp& reward) {
        // Rewards of other modes leave the store open, as they do not change the level pack.
        if (reward.product_mode() == rules::LEVEL_PACK) close();
    });
    PurchaseHelper::logFunnel(PurchaseHelper::BROWSED);
}

// The details dialog is a separate dialog, so it would otherwise outlive the store it was opened
// from.
void PurchasePanel::closed() { CCDialogManager::closeDialog("PurchaseGiftPanel"); }

void PurchasePanel::refresh() { AccumulatePanel::showProgress(layer()); }
