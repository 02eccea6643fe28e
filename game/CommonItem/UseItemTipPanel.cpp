/*
 * Asks for confirmation before one item, or its price, is spent, and passes the cost to the
 * caller's callback. `setup` fills in what stays the same, while `refresh` updates the number
 * owned, the cost and the button that fits it. `use` then confirms the cost that was last shown.
 * `tellUse` works without the dialog and can be called from other pages.
 */
#include "game/CommonItem/UseItemTipPanel.h"

#include "game/Common/Goods.h"
#include "game/Common/Price.h"
#include "game/Common/StatLines.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "rules/Items.h"

using engine::Button, engine::Label;

UseItemTipPanel::UseItemTipPanel(int itemId, std::string title, Confirmed confirmed)
    : Dialog("UseItemTipPanel"), itemId(itemId), title(std::move(title)), confirmed(std::move(confirmed)) {}

void UseItemTipPanel::open(int itemId, std::string title, Confirmed confirmed) {
    UIViewLayer::open<UseItemTipPanel>(itemId, std::move(title), std::move(confirmed));
}

void UseItemTipPanel::tellUse(int itemId) {
    const auto& item = rules::getItem(itemId);
    // An item without a tip text gets no toast.
    if (item.useTip.empty()) return;
    auto [title, text] = unpackItemUseTip(GetLanByKey(item.useTip));
    RewardTipDialog::add(title, text, item.itemIcon);
}

void UseItemTipPanel::setup() {
    load("teleportPanel.lyt");
    closeWith(confirmed);
    const auto& item = rules::getItem(itemId);
    node<Label>("tipTitleLabel").setText(title.empty() ? GetLanByKey("待添加") : title);
    showItem(node("itemIcon"), itemId);
    node<Label>("itemNameLabel").setText(GetLanByKey(item.itemName));
    node<Label>("itemDescLabel").setText(GetLanByKey(item.itemDesc));
    node<Label>("priceLabel").setText(numberAddThousandSeparator(double(item.price)));
    // Both buttons share one handler, because `cost` already tells whether paying is allowed;
    // `refresh` shows just one of them.
    for (const char* button : {"itemUseBtn", "buyAndUseSprite"}) node<Button>(button).onClick([this] { use(); });
}

void UseItemTipPanel::refresh() {
    cost = ItemData::costOf(itemId);
    std::string owned = numberAddThousandSeparator(double(ItemData::getItemNumber(itemId)));
    showStatValue(node<Label>("itemNumberLabel"), GetLanByKey("当前拥有 : ") + owned);
    node("itemUseBtn").setVisible(!cost.mayPay);
    node("buyAndUseSprite").setVisible(cost.mayPay);
}

void UseItemTipPanel::use() {
    close();
    // `cost` is not computed again here, so the callback receives what the player agreed to.
    if (ensureItem(itemId)) confirmed(cost);
}
