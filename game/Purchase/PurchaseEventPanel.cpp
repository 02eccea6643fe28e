/*
 * Offers one pack in a pop-up, either large with its contents listed or small as a store cell. An
 * `open` function picks the pack and hands a copy to the dialog; the shared base class then fills
 * the layout, updates the price and passes a tap on to the order. At start the large one is hooked
 * in as `openEventPack`.
 */
#include "game/Purchase/PurchaseEventPanel.h"

#include <algorithm>
#include <random>

#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Start.h"
#include "game/Data/UserDevice.h"
#include "game/Loading/LoadGameData.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Purchase/PackView.h"
#include "game/Purchase/PurchaseGiftPanel.h"

namespace {

class PopUp : public Dialog {
 protected:
    PopUp(std::string name, Pack pack) : Dialog(std::move(name)), pack(std::move(pack)) {}

    void setup() override {
        // The layout has to be loaded first, since the price is written into its nodes.
        build();
        fill(UserData::updatePrice, [this] { PackView::showPrice(layer(), pack); });
        // Until this fires, `buy` does nothing: a tap after 0.5 seconds is dropped, one after 1
        // second orders the pack.
        timers.once(AT_A_GLANCE, [this] { seen = true; });
        PurchaseHelper::logFunnel(PurchaseHelper::BROWSED);
    }
    virtual void build() = 0;
    PurchaseHelper::Done whenPaid() {
        return whileOpen([this] { close(); });
    }
    // Ignores early taps, as the pop-up may open just when the player taps something else.
    void buy() {
        if (seen) PurchaseHelper::getListNo(pack, whenPaid());
    }

    const Pack pack;

 private:
    static constexpr double AT_A_GLANCE = .8;  // seconds
    bool seen = false;
};

class LargePopUp : public PopUp {
 public:
    explicit LargePopUp(Pack pack) : PopUp("PurchaseEventBigPanel", std::move(pack)) {}

 private:
    void build() override {
        PackView::show(load("purchaseMainPanel.lyt"), pack, [this] { buy(); });
        PackView::showList(node("itemRewardNode"), PackView::contentsOf(pack));
    }
};

class SmallPopUp : public PopUp {
 public:
    explicit SmallPopUp(Pack pack) : PopUp("PurchaseEventPanel", std::move(pack)) {}

 private:
    void build() override {
        // The details dialog gets `whenPaid` too, so a purchase made there also closes this
        // pop-up.
        PackView::showCell(
            load("purchaseEventPanel.lyt"), pack, [this] { buy(); },
            [this] { UIViewLayer::open<PurchaseGiftPanel>(pack, whenPaid()); });
    }
};

// Returns the limited-time pack that ends first (a random one, if several do), or else the level pack.
std::optional<Pack> mostUrgentPack() {
    auto packs = PurchaseHelper::getGoldEvenInfo();
    if (packs.empty()) return PurchaseHelper::getCanBuyGoodsId();
    // `min_element` returns the first of several equal minima, so the shuffle decides ties. With
    // end times 500, 300 and 300, whichever 300 comes first after the shuffle is offered.
    std::ranges::shuffle(packs, std::minstd_rand(std::random_device()()));
    return *std::ranges::min_element(packs, {}, [](const Pack& pack) { return pack.sellInfo.endTime; });
}

const Start showPack{[] { openEventPack = PurchaseEventBigPanel::open; }};

}  // namespace

void PurchaseEventBigPanel::open() {
    if (auto pack = mostUrgentPack(); pack && !GuideController::isGuide()) UIViewLayer::open<LargePopUp>(*pack);
}

void PurchaseEventPanel::open() {
    if (auto pack = PurchaseHelper::getCanBuyGoodsId(); pack && !GuideController::isGuide()) UIViewLayer::open<SmallPopUp>(*pack);
}
