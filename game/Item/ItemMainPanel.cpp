/*
 * Runs the page on which two sets of tabs choose the side and the kind of items. Both lead to
 * switchTo(), which stores the choice in `side` and `tab`, shows the matching table and fills it
 * on its first visit. Taps on an item then go to ItemUse for the bag or to ItemRequest for the
 * shop.
 */
#include "game/Item/ItemMainPanel.h"

#include <algorithm>

#include "engine/TableView.h"
#include "engine/Tabs.h"
#include "game/Core/CCTranslater.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Item/ItemUse.h"
#include "game/NewbieGuide/GuideController.h"

using rules::ItemTab;

namespace {

// In the order of the tabs. setup() uses the tab's index here, so the layout must not have more
// tabs than there are names.
constexpr const char* TAB_BUTTONS[] = {"resBtn", "speedUpBtn", "buffBtn", "specialBtn", "chestBtn"};

const HudEntry::Registration items{{"items", [] { UIViewLayer::open<ItemMainPanel>(); }}};

}  // namespace

ItemMainPanel::ItemMainPanel(Side side, int tab)
    : CommonTopPanel("ItemMainPanel", GetLanByKey("道具按钮")), side(side), tab(tab) {}

void ItemMainPanel::setup() {
    load("itemMainPanel.lyt");
    auto &sides = node<engine::Tabs>("sides"), &tabs = node<engine::Tabs>("kinds");
    sides.getTabButtonByIndex(shop).setName("shopBtn");
    sides.getTabButtonByIndex(bag).setName("itemBtn");
    for (int index = 0; index < tabs.count(); ++index) tabs.getTabButtonByIndex(index).setName(TAB_BUTTONS[index]);

    switchTo(side, tab);
    sides.onSelect([this](int index) {
        // Ignores the side already shown. switchTo() sets `side` before it moves the tabs, so a
        // selection reported by that move ends here too.
        if (index != side) switchTo(Side(index), tab);
    });
    tabs.onSelect([this](int index) {
        if (ItemTab::resources + index != tab) switchTo(side, ItemTab::resources + index);
    });
}

// Builds the node name from side and number, such as "bagList3"; the layout must contain a table
// for each pair.
engine::Node& ItemMainPanel::table(Side of, int number) {
    return node(fillText(of == shop ? "shopList%d" : "bagList%d", number));
}

void ItemMainPanel::switchTo(Side newSide, int newTab) {
    // A number outside the range opens the nearest list instead of a table that does not exist.
    newTab = std::clamp<int>(newTab, ItemTab::resources, ItemTab::chests);
    side = newSide;
    tab = newTab;
    node<engine::Tabs>("sides").switchToTab(side);
    node<engine::Tabs>("kinds").switchToTab(tab - ItemTab::resources);
    for (auto& list : node("itemScrollview").children()) list->setVisible(list.get() == &table(side, tab));

    // The insertion fails if this list was created before. It is then only made visible, and its
    // rows and scroll position stay.
    if (!lists.insert({side, tab}).second) return;
    ItemList::Source source = [newTab] { return ItemHelper::getMyItems(newTab); };
    // The goods of the shop are determined once, when the list is created. The bag's source asks
    // again on each refresh, because the stock changes.
    if (side == shop) source = [goods = ItemHelper::getShopItems(tab)] { return goods; };
    ItemList::show(table(side, tab), source, [this](int itemId) { tap(itemId); });
    GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
}

void ItemMainPanel::tap(int itemId) {
    auto done = whileOpen([] { GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID); });
    if (side == bag) ItemUse::fromBag(itemId, done);
    else
        ItemRequest::ItemBuyNotUse(itemId, done,
                                   tab == ItemTab::chests ? rules::AudioConfig::buyChest : rules::AudioConfig::buySuccess);
}
