/*
 * Shows the player's marches as a table, one row per march in the order of MyTroops. makeRow
 * builds what stays the same until the march changes its state, and updateTroop writes the values
 * that change with time into existing cells. Both refer to marches by row index, so rows and
 * marches must be counted from the same list. Button handlers keep the key and leave it to the
 * manager or the opened panel to find the march.
 */
#include "game/March/MarchTroopsInfoPanel.h"

#include <algorithm>

#include "engine/TableView.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Map/GameMapHelper.h"
#include "game/March/MarchTroopDetailPanel.h"
#include "game/March/MarchTroopManager.h"
#include "game/March/SpeedUpMarchPanel.h"
#include "rules/MapTables.h"
#include "rules/Marches.h"
#include "rules/Notices.h"

using engine::Button, engine::Label, engine::Sprite, engine::TableView;
using MarchTroopManager::getTroopByKey;
using namespace rules;

namespace {

constexpr int HELP_TEXT = 102;
constexpr engine::Color WAITING_COLORS[] = {{255, 255, 255}, {255, 70, 50}};

void offer(engine::Node& row, const char* name, bool possible, std::function<void()> action) {
    auto& button = row.get<Button>(name);
    button.setVisible(possible);
    button.onClick(std::move(action));
}

}  // namespace

MarchTroopsInfoPanel::MarchTroopsInfoPanel() : CommonTopPanel("MarchTroopsInfoPanel", GetLanByKey("外出部队信息")) {}

void MarchTroopsInfoPanel::setup() {
    load("troopListPanel.lyt");
    node<Label>("commonPanelBoardLabel").setText(GetLanByKey(helpPanelDesc.at(HELP_TEXT).helpDesc));
    // Starts with no rows, so makeRow is not needed before refresh() has set the list. The index
    // is applied to a fresh MyTroops(), which must still have the order that refresh() saw.
    node<TableView>("list").setRows(0, [this](int row) { return makeRow(*MarchTroopManager::MyTroops()[size_t(row)]); });
}

void MarchTroopsInfoPanel::refresh() {
    auto marches = MarchTroopManager::MyTroops();
    std::vector<TableView::RowState> rows;
    // The first text identifies the march, the second holds the state that its row is built from.
    // When march 12 turns back, its first text is unchanged and the second goes from "0 1" to "1
    // 1". If makeRow comes to depend on another changing value, add it here or set it in
    // updateTroop.
    for (const MarchTroop* march : marches)
        rows.push_back(
            {fillText("%d %d", march->marchId(), march->marchType()), fillText("%d %d", march->isBack(), march->canSpeedUp())});
    auto& list = node<TableView>("list");
    list.updateChangedRows(std::move(rows));
    // Rows without a cell at the moment are skipped.
    for (int row = 0; row < list.rows(); ++row)
        if (engine::Node* cell = list.cell(row)) updateTroop(*cell, *marches[size_t(row)]);
    node("noTroopLabel").setVisible(marches.empty());
}

engine::Ref<engine::Node> MarchTroopsInfoPanel::makeRow(const MarchTroop& march) {
    auto row = engine::Layout::load("troopListPanelUnit.lyt", node("list").size());
    int type = march.marchType();
    MarchKey key = march.key();
    const TroopDesc& desc = localTroopDesc.at(type);
    row->get<Sprite>("icon").setPicture(march.isBack() ? desc.iconBack : desc.icon);
    row->get<Label>("tileCoorLabel")
        .setText(GetLanByKey(march.isBack() ? desc.placeBack : desc.place) + " " +
                 GameMapHelper::transTileCoordString(march.getDest()));
    row->get("progressBgSprite").setVisible(type != MARCH_ENCAMP_MAP && type != MARCH_ENCAMP_REINFORCE);
    auto& resource = row->get<Sprite>("progressIcon");
    resource.setVisible(type == MARCH_ENCAMP_RESOURCE);
    if (resource.visible()) resource.setPicture(resourceTileConfig.at(march.info().collect_info().resource_type()).resIconPath);

    if (isOfRally(type)) row->get<Button>("recallBtn").setText(GetLanByKey("取消"));
    // The list closes once the player confirms. whileOpen guards that step alone: the recall needs
    // just the key, and goes ahead even if the list has been closed meanwhile.
    offer(*row, "recallBtn", march.canRecall(),
          [this, key] { MarchTroopManager::askToRecall(key, whileOpen([this] { close(); })); });
    offer(*row, "detailsBtn", type != MARCH_RESOURCE_HELP && type != MARCH_SCOUT, [key] { MarchTroopDetailPanel::open(key); });
    offer(*row, "speedUpBtn", march.canSpeedUp(), [key] { SpeedUpMarchPanel::open(key); });
    // The march is looked up at the click, as it may have ended since the row was made. After
    // close(), the handler uses the local pointer and no member of the panel.
    offer(*row, "goBtn", true, [this, key] {
        const MarchTroop* march = getTroopByKey(key);
        if (!march) return;
        close();
        march->setupCamera();
    });
    return row;
}

void MarchTroopsInfoPanel::updateTroop(engine::Node& row, const MarchTroop& march) const {
    const TroopDesc& desc = localTroopDesc.at(march.marchType());
    row.get<Label>("troopActionTypeLabel").setText(GetLanByKey(march.isBack() ? desc.actionBack : desc.action));
    row.get("recallBtn").setVisible(march.canRecall());
    TimeLeft left = march.getLeftTime().value_or(TimeLeft{});
    auto& label = row.get<Label>("progressLabel");
    // A gathering march shows its load, computed here from the march's record and the current
    // time. A rally whose waiting time is over shows that it waits to be sent off. The others show
    // the remaining time, or zero if they have none.
    if (march.marchType() == MARCH_ENCAMP_RESOURCE) {
        auto gathered = double(getGathered(march.info(), System::getEpochTime()));
        label.setText(GetLanByKey("负载 %s/%s", numberAddThousandSeparator(gathered),
                                  numberAddThousandSeparator(double(march.info().collect_info().max_gather_num()))));
    } else if (march.isEncampRally() && left.seconds <= 0) {
        label.setText(GetLanByKey("等待"));
        // The colour alternates with each second: the first at 1000, the second at 1001.
        setTextColor(label, WAITING_COLORS[int64_t(System::getEpochTime()) % 2]);
    } else {
        label.setText(GetLanByKey("剩余时间 ") + CCTimeDate::secondToString(double(left.seconds)));
    }
    // `share` is the part of the time that is left, so .25 fills the bar to .75.
    row.get<engine::ProgressBar>("progressBar").setValue(float(1 - left.share));
    row.get<Label>("troopAmountLabel")
        .setText(captioned(GetLanByKey("部队数量"), numberAddThousandSeparator(double(march.getTroopNumber()))));
}
