/*
 * Shows a tab for each resource and builds a tab's item list when it is first selected. Tab
 * indexes, the rows of `TABS` and the resource codes counted from food all run in parallel, and
 * each step converts between them by adding or subtracting `RES_NUM::food`. The stock figures are
 * written separately by `refresh`.
 */
#include "game/CommonItem/CommonUseResPanel.h"

#include "engine/Layout.h"
#include "engine/Tabs.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Item/ItemList.h"
#include "game/Item/ItemUse.h"

using rules::RES_NUM;

namespace {

struct Tab {
    const char* resource;
    const rules::QuickList& packs;
};
// The order must match the codes in `RES_NUM`, since a row is found by its distance from food. The
// layout must not have more tabs than there are rows.
const Tab TABS[] = {{"food", rules::quickFood},
                    {"wood", rules::quickWood},
                    {"oil", rules::quickOil},
                    {"steel", rules::quickSteel},
                    {"cash", rules::quickCash}};

// Makes the code part of the function's type, so that each HUD entry gets a plain function without
// arguments.
template <int resource>
void openFromHud() {
    CommonUseResPanel::open(resource);
}
const HudEntry::Registration resourceBar[] = {
    HudEntry::Registration{{"food", openFromHud<RES_NUM::food>}}, HudEntry::Registration{{"wood", openFromHud<RES_NUM::wood>}},
    HudEntry::Registration{{"oil", openFromHud<RES_NUM::oil>}}, HudEntry::Registration{{"steel", openFromHud<RES_NUM::steel>}},
    HudEntry::Registration{{"cash", openFromHud<RES_NUM::cash>}}};

}  // namespace

CommonUseResPanel::CommonUseResPanel(int resource) : CommonTopPanel("CommonUseResPanel", GetLanByKey("资源")), first(resource) {}

void CommonUseResPanel::open(int resource) { UIViewLayer::open<CommonUseResPanel>(resource); }

void CommonUseResPanel::setup() {
    load("commonUseResPanel.lyt");
    auto& tabs = node<engine::Tabs>("resNode");
    for (int index = 0; index < tabs.count(); ++index) {
        auto& button = tabs.getTabButtonByIndex(index);
        auto* face = button.add(engine::Layout::load("commonUseResTab.lyt", button.size()));
        face->get<engine::Sprite>("resIcon").setPicture(UserData::getResNameAndIcon(TABS[index].resource).icon);
    }
    // Set before the first switch, so that the opening tab gets its list too.
    tabs.onSelect([this](int index) { show(RES_NUM::food + index); });
    tabs.switchToTab(first - RES_NUM::food);
}

void CommonUseResPanel::show(int resource) {
    // `second` is false if the resource was already in the set, so returning to a tab does not
    // build its list twice.
    if (!lists.insert(resource).second) return;
    const Tab& tab = TABS[resource - RES_NUM::food];
    // The callback may keep this reference, because `TABS` lives as long as the program. For food
    // the list goes into the node `foodList`.
    ItemList::show(
        node(fillText("%sList", tab.resource)), [&tab] { return ItemHelper::getQuickItems(tab.packs.rows()); },
        [](int itemId) { ItemUse::fromPrompt(itemId); });
}

void CommonUseResPanel::refresh() {
    auto& tabs = node<engine::Tabs>("resNode");
    for (int index = 0; index < tabs.count(); ++index)
        tabs.getTabButtonByIndex(index)
            .get<engine::Label>("resLabel")
            .setText(getDisplay(double(UserData::getNumByResIndex(RES_NUM::food + index))));
}
