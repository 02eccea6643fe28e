/*
 * Shows item offers as rows of a table that may already hold other rows. refresh() takes the
 * offers from `source` and gives the table a key and a state for each, and makeCell() draws an
 * offer when the table asks for its row. A tap on the button goes through a stock check to the
 * callback of the screen, while tapPolicyFor() sets how repeated taps behave.
 */
#include "game/Item/ItemList.h"

#include "engine/Button.h"
#include "engine/Layout.h"
#include "engine/TableView.h"
#include "game/Common/Goods.h"
#include "game/Common/StatLines.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/ItemData.h"

using engine::Button, engine::Label, engine::Node, engine::TapPolicy;

namespace {

// Hides the box for an item without contents, so makeCell() can call this for any item.
void showContents(Node& box, const rules::Item& chest, engine::Size room) {
    auto contents = rules::contentsOf(chest);
    box.setVisible(!contents.empty());
    bool odd = false;
    for (const auto& [id, num] : contents) {
        Node& line = *box.add(engine::Layout::load("itemChestContent.lyt", room));
        // Flips the flag while setting it, so the first, third and fifth lines get the background.
        line.get("oddBg").setVisible(odd = !odd);
        line.get<engine::Sprite>("itemChestIconSprite").setPicture(rules::getItem(id).itemIcon);
        line.get<Label>("itemChestNameLabel").setText(GetLanByKey(rules::getItem(id).itemName));
        line.get<Label>("itemChestNumLabel").setText(numberAddThousandSeparator(double(num)));
    }
}

// Returns what quick taps do: they use a buff or a teleport only once. When a pack or a chest is used up, they go on with the
// next one of its kind, but never from one speed-up to a longer one.
TapPolicy tapPolicyFor(const ItemOffer& offer) {
    using Kind = rules::Item::Kind;
    // The order of the checks matters: a buff or teleport is blocked after one use even when it is
    // bought and used in one step, but it can be bought for the bag repeatedly. After that,
    // whatever is not a plain use gets the cooldown for payments. Only plain use from stock has no
    // cooldown and may continue to another item.
    const auto& item = rules::getItem(offer.itemId);
    bool isOnce = item.kind == Kind::addBuff || item.kind == Kind::randomTeleport;
    if (isOnce && offer.action != ItemOffer::buy) return {.cooldown = TapPolicy::forever, .spends = true};
    if (offer.action != ItemOffer::use) return {.cooldown = TapPolicy::paid, .spends = true};
    std::string next;
    // Items with the same text here continue into each other. Packs share it by their first
    // parameter, "resource 3" for example, and chests by their group. For other kinds it stays
    // empty.
    if (item.kind == Kind::getResource) next = fillText("resource %d", int(item.usePara.at(0)));
    if (item.itemTab == rules::ItemTab::chests) next = fillText("chest %d", item.groupId);
    return {.continuesTo = next, .cooldown = 0, .spends = true};
}

// Plain use returns early, as it needs no price or tip. For `buy`, neither tip text is set, so the
// label keeps the text it has.
void showAction(Button& button, ItemOffer::Action action, int64_t price) {
    button.setVisible(action != ItemOffer::look);
    button.get("buySprite").setVisible(action != ItemOffer::use);
    if (action == ItemOffer::use) return button.setText(GetLanByKey("使用"));
    button.setPicture("btn_blue_256_90.png", true);
    button.get<Label>("priceLabel").setText(numberAddThousandSeparator(double(price)));
    auto& tip = button.get<Label>("buyTipLabel");
    if (action == ItemOffer::buyAndUse) tip.setText(GetLanByKey("购买使用"));
    if (action == ItemOffer::gift) tip.setText(GetLanByKey("赠送按钮"));
}

}  // namespace

ItemList::ItemList(Node& table, Source source, Tap tap, Owned owned)
    : Screen("ItemList"),
      table(dynamic_cast<engine::TableView&>(table)),
      source(std::move(source)),
      tap(std::move(tap)),
      owned(owned) {}

void ItemList::setup() {
    setContent(table);
    // Remembers how many rows come before the offers. With two earlier rows, table row 2 shows
    // offers[0].
    int first = table.rows();
    table.changeRows(first, [this, first](int row) { return makeCell(offers.at(size_t(row - first))); });
}

void ItemList::refresh() {
    // Must come before the table is updated, because makeCell() reads `offers` by row.
    offers = source();
    std::vector<engine::TableView::RowState> rows;
    // The id is the key, and action and number owned are the state. Using one of 12 turns "1 12"
    // into "1 11", which marks the row as changed. Whatever else a cell should follow has to
    // become part of this text.
    for (const auto& [itemId, action] : offers)
        rows.push_back({std::to_string(itemId), fillText("%d %d", int(action), ItemData::getNumberByType(itemId))});
    table.updateChangedRows(std::move(rows));
}

engine::Ref<Node> ItemList::makeCell(const ItemOffer& offer) const {
    const auto& item = rules::getItem(offer.itemId);
    auto cell = engine::Layout::load("itemPanelScrollview.lyt", table.size());
    showItem(cell->get("buffIconBg"), offer.itemId);
    cell->get<Label>("buffNameLabel").setText(GetLanByKey(item.itemName));
    cell->get<Label>("buffDescLabel").setText(GetLanByKey(item.itemDesc));
    showStatValue(cell->get<Label>("itemOwnLabel"),
                  GetLanByKey("当前拥有:") + numberAddThousandSeparator(double(ItemData::getNumberByType(offer.itemId))));
    // With UNLESS_SOLD, only offers to use an item show the number owned.
    cell->get("itemOwnLabel").setVisible(owned == ALWAYS || offer.action == ItemOffer::use);
    showContents(cell->get("chestContent"), item, table.size());

    auto& button = cell->get<Button>("itemUseBtn");
    showAction(button, offer.action, item.price);
    // Captures the offer by value, as `offers` is replaced on refresh. The stock is read again at
    // the tap, since it may have run out after the row was drawn.
    button.onClick([this, offer] {
        bool isGone = offer.action == ItemOffer::use && !ItemData::getItemNumber(offer.itemId);
        if (!refuseIf(isGone, "道具不足")) tap(offer.itemId);
    });
    button.setTapPolicy(tapPolicyFor(offer));
    return cell;
}
