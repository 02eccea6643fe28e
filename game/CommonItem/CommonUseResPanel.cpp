#include "game/CommonItem/CommonUseResPanel.h"

#include "engine/Layout.h"
#include "engine/Tabs.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Item/ItemUse.h"

using rules::RES_NUM;

namespace {

struct Tab {
    const char* resource;
    const rules::QuickList& packs;
};
const Tab TABS[] = {{"food", rules::quickFood},
                    {"wood", rules::quickWood},
                    {"oil", rules::quickOil},
                    {"steel", rules::quickSteel},
                    {"cash", rules::quickCash}};

template <int resource>
void openFromHud() {
    CommonUseResPanel::open(resource);
}
const HudEntry::Entered resourceBar[] = {
    HudEntry::Entered{{"food", openFromHud<RES_NUM::food>}}, HudEntry::Entered{{"wood", openFromHud<RES_NUM::wood>}},
    HudEntry::Entered{{"oil", openFromHud<RES_NUM::oil>}}, HudEntry::Entered{{"steel", openFromHud<RES_NUM::steel>}},
    HudEntry::Entered{{"cash", openFromHud<RES_NUM::cash>}}};

}  // namespace

CommonUseResPanel::CommonUseResPanel(int resource, Callback updateItem, Callback onClose)
    : CommonTopPanel("CommonUseResPanel", GetLanByKey("资源")),
      first(resource),
      updateItem(std::move(updateItem)),
      onClose(std::move(onClose)) {}

void CommonUseResPanel::open(int resource, Callback updateItem, Callback onClose) {
    UIViewLayer::open<CommonUseResPanel>(resource, std::move(updateItem), std::move(onClose));
}

void CommonUseResPanel::setup() {
    load("commonUseResPanel.lyt");
    auto& tabs = node<engine::Tabs>("resNode");
    for (int index = 0; index < tabs.count(); ++index) {
        auto& button = tabs.getTabButtonByIndex(index);
        auto* face = button.add(engine::Layout::load("commonUseResTab.lyt", button.size()));
        face->get<engine::Sprite>("resIcon").setPicture(UserData::getResNameAndIcon(TABS[index].resource).icon);
    }
    tabs.onSelect([this](int index) { show(RES_NUM::food + index); });
    tabs.switchToTab(first - RES_NUM::food);
    timers.every(1, [this] { updateResNum(); });
    updateResNum();
}

void CommonUseResPanel::closed() {
    if (onClose) onClose();
}

void CommonUseResPanel::show(int resource) {
    if (lists.contains(resource)) return;
    const Tab& tab = TABS[resource - RES_NUM::food];
    lists[resource].show(
        node(Fill("%sList", tab.resource)), [&tab] { return ItemHelper::getQuickItems(tab.packs.rows()); },
        [this, resource](int itemId) { use(resource, itemId); });
}

void CommonUseResPanel::use(int resource, int itemId) {
    auto refresh = whileOpen([this, resource] {
        lists[resource].update();
        updateResNum();
    });
    ItemUse::fromPrompt(itemId, [refresh, updateItem = updateItem] {
        refresh();
        if (updateItem) updateItem();
    });
}

void CommonUseResPanel::updateResNum() {
    auto& tabs = node<engine::Tabs>("resNode");
    for (int index = 0; index < tabs.count(); ++index)
        tabs.getTabButtonByIndex(index)
            .get<engine::Label>("resLabel")
            .setText(getDisplay(double(UserData::getNumByResIndex(RES_NUM::food + index))));
}
