/*
 * Shows the groups of the buff shop with the time left for each, and registers a HUD entry that
 * opens this page and counts down the truce. The rows are made once in setup, while refresh() only
 * updates their bars. Taps and updates find the group of a row in `groups`, so that vector and the
 * table must grow together.
 */
#include "game/BuffScreens/BufferPanel.h"

#include "engine/TableView.h"
#include "game/BuffScreens/BufferItemPanel.h"
#include "game/Buffer/ShopBuffHelper.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/System.h"
#include "game/GameLayer/HudEntries.h"
#include "rules/Notices.h"

using engine::Label, engine::TableView;

namespace {

constexpr int TRUCE_GROUP = 2, SHOP_TIP = 56;

double secondsLeft(int group) {
    const rules::BoughtBuff* buff = ShopBuffHelper::getBufferByTab(group);
    return buff ? double(buff->endTime()) - System::getEpochTime() : 0;
}

const HudEntry::Registration entry{
    {.name = "buffIBgSprite",
     .open = [] { UIViewLayer::open<BufferPanel>(); },
     .left = [] { return secondsLeft(TRUCE_GROUP); },
     .icon = []() -> std::string { return secondsLeft(TRUCE_GROUP) > 0 ? "main_right_icon_7.png" : "main_right_icon_1.png"; },
     .level = 5}};

}  // namespace

bool showBuffTime(engine::Node& bar, int group) {
    const rules::BoughtBuff* buff = ShopBuffHelper::getBufferByTab(group);
    bar.setVisible(buff);
    if (!buff) return false;
    double left = secondsLeft(group);
    // With 900 of 3600 seconds left, the last argument is 1 - 0.25 = 0.75, the part that has
    // passed.
    showTimeLeft(bar, left, 1 - left / buff->row().effectDuration);  // the bar shrinks from full
    return true;
}

BufferPanel::BufferPanel() : CommonTopPanel("BufferPanel", GetLanByKey("增益")) {}

void BufferPanel::setup() {
    load("buffMainPanel.lyt");
    node<Label>("tip1Label").setText(GetLanByKey(rules::helpPanelDesc.at(SHOP_TIP).helpDesc));
    auto& list = node<TableView>("list");
    for (const auto& [id, group] : rules::buffShopConfig) {
        // A group that is not on sale gets a row only if its buff runs now. Skipping it before
        // both append() and push_back() keeps the row numbers equal.
        if (!group.isInSale && !ShopBuffHelper::getBufferByTab(id)) continue;
        auto cell = engine::Layout::load("buffScrollview2.lyt", list.size());
        cell->get<engine::Sprite>("buffIconSprite").setPicture(fillText("buff_%d.png", group.buffIcon));
        cell->get<Label>("buffNameLabel").setText(GetLanByKey(group.buffName));
        cell->get<Label>("buffDescLabel").setText(GetLanByKey(group.buffDesc));
        list.append(cell);
        groups.push_back(id);
    }
    list.onTap([this](int row) {
        int group = groups.at(size_t(row));
        // Such a row is in the list only for its countdown, so a tap gives a message instead of
        // the item page.
        if (refuseIf(!rules::buffShopConfig.at(group).isInSale, "新手保护不能购买")) return;
        UIViewLayer::open<BufferItemPanel>(group);
    });
}

void BufferPanel::refresh() {
    auto& list = node<TableView>("list");
    for (int row = 0; row < list.rows(); ++row) showBuffTime(list.cell(row)->get("timeProgress"), groups[size_t(row)]);
}
