// The dialog of the gift for the first purchase. Before the purchase it leads to the store, afterwards it lets the player claim
// the gift. A tap on an item explains it.
#include "engine/Action.h"
#include "game/Common/Goods.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserRewards.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/HudEntries.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Purchase/PurchaseHelper.h"
#include "game/Purchase/PurchasePanel.h"
#include "rules/Accumulate.h"

using engine::Button, engine::Label;

namespace {

// The buttons get their handlers once in setup, and refresh only switches which of them is
// visible. All items share the single node `tip`, which is filled and moved anew for the item that
// was tapped.
class FirstPayPanel : public Dialog {
 public:
    FirstPayPanel() : Dialog("FirstPayPanel") {}

 private:
    void setup() override {
        load("firstBuyPanel.lyt");
        int place = 0;
        for (const rules::Amount& reward : rules::firstBuyReward.at(1).reward) {
            // The number goes up before it is used, so the rewards fill itemBg1, itemBg2 and so
            // on. The layout needs one such button for each reward in the rules.
            auto& button = node<Button>(fillText("itemBg%d", ++place));
            showItem(button.get("rewardItem"), reward.id);
            // The reward is copied into the handler. The button is captured by reference, which
            // works because the handler belongs to that very button.
            button.onClick([this, &button, reward] { showItemInfoDialog(button, reward); });
        }
        node<Button>("besideBtn").onClick([this] { node("tip").setVisible(false); });

        node<Button>("GoToShopBtn").onClick(PurchasePanel::open);
        node<Button>("getBtn").onClick([this] {
            // The dialog stays open until the claim calls back. The main page is updated
            // afterwards because the HUD entry below depends on whether the gift has been claimed.
            PurchaseHelper::claimFirstPayReward(whileOpen([this] {
                close();
                GameLayerPanel::update();
            }));
        });
    }

    // Updates the buttons: a purchase may arrive while the dialog is open.
    void refresh() override {
        // Exactly one of the two buttons is visible. The gift can be claimed only between the
        // purchase and the claim; before and after that, the way to the store shows.
        bool earned = UserData::hasFirstPayHappened() && !UserData::hasFirstPayRewardClaimed();
        node("getBtn").setVisible(earned);
        node("GoToShopBtn").setVisible(!earned);
    }

    void showItemInfoDialog(const engine::Node& above, const rules::Amount& reward) {
        const auto& item = rules::getItem(reward.id);
        node<Label>("itemNameLabel").setText(GetLanByKey(item.itemName));
        node<Label>("amountLabel").setText(captioned(GetLanByKey("数量"), std::to_string(reward.num)));
        node<Label>("contentLabel").setText(GetLanByKey(item.itemDesc));
        auto& tip = node("tip");
        // Takes the x of the button and adds half its height to y: a button at y 200 with a height
        // of 80 puts the tip at 240.
        tip.setPosition({above.position().x, above.position().y + above.size().h / 2});
        tip.setVisible(true);
        // Starting from 0 lets the tip grow again at each tap, even if it is still open for
        // another item.
        tip.setScale(0);
        tip.run(engine::scaleTo(.2f, {1, 1}));
    }
};

// The entry is there until the gift is claimed, except during the guide, and is marked as soon as
// the purchase has happened.
const HudEntry::Registration firstPay{
    {.name = "firstPay",
     .open = [] { UIViewLayer::open<FirstPayPanel>(); },
     .marked = UserData::hasFirstPayHappened,
     .shown = [] { return !GuideController::isGuide() && !UserData::hasFirstPayRewardClaimed(); }}};

}  // namespace
