/*
 * Shows one item and lets its opener decide what can be done with it: `setup` fills in the item,
 * and the opener calls `offer` for buying or `offerMark` for marking.
 */
#include "game/Alliance/AllianceShop/AllianceStoreBuyPanel.h"

#include "engine/AmountPicker.h"
#include "game/Common/Goods.h"
#include "game/Common/Price.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "rules/Items.h"

using engine::Button, engine::Label;

// The name must match the one given to `Dialog` in the constructor.
void AllianceStoreBuyPanel::dismiss() { CCDialogManager::closeDialog("AllianceStoreBuyPanel"); }

void AllianceStoreBuyPanel::setup() {
    load("allianceStoreBuyPanel.lyt");
    const auto& item = rules::getItem(itemId);
    showItem(node("item"), itemId);
    node<Label>("itemNameLabel").setText(GetLanByKey(item.itemName));
    node<Label>("itemDescLabel").setText(GetLanByKey(item.itemDesc));
}

void AllianceStoreBuyPanel::offer(int64_t price, const std::string& coin, int64_t most, std::function<void(int)> buy) {
    auto& amount = node<engine::AmountPicker>("amount");
    auto& button = node<Button>("buySprite");
    button.get<engine::Sprite>("coinSprite").setPicture(coin);
    // Reads the amount at the tap, so the latest choice counts.
    button.onClick([&amount, buy] { buy(int(amount.value())); });
    amount.setRange(1, most);
    amount.setValue(most);
    amount.onChange([&button, price](int64_t num) { showPrice(button, price * num); });
    // `onChange` is set only after the first value, so the first price is shown by hand: at 30
    // each and at most 4, the button starts with 120.
    showPrice(button, price * amount.value());
}

void AllianceStoreBuyPanel::offerMark(int stock, int wishes, bool marked, std::function<void()> mark) {
    node("buyNode").setVisible(false);
    node("markNode").setVisible(true);
    node<Label>("allianceShopNumberLabel").setText(GetLanByKey("联盟拥有:") + std::to_string(stock));
    node<Label>("playerNeedTipLabel").setText(GetLanByKey("当前共有%d名联盟成员需要该道具", wishes));
    node<Button>("martBtn").setText(marked ? GetLanByKey("取消标记") : GetLanByKey("标记"));
    node<Button>("martBtn").onClick(std::move(mark));
}
