/*
 * Shows one rally and opens the march that joins it or reinforces its target. `refresh` copies the
 * rally from the shared data into `rallyData`, updates the rows from it and ends in `showTimes`,
 * which renews the head and the arrival times. Members come first in the list, then free places,
 * whose button goes through `help` to `join` or `defend`, depending on `rallyType`.
 */
#include "game/AllianceWar/AllianceWarDetailPanel.h"

#include "engine/TableView.h"
#include "game/AllianceWar/MarchRow.h"
#include "game/AllianceWar/ReinforceTipPanel.h"
#include "game/ClickPrompt/ClickPromptHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/UserData.h"
#include "game/Map/GameMapScene.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchTroopManager.h"
#include "rules/Constants.h"

using engine::Button, engine::TableView;

namespace {

void join(const msg::RallyInfo& rally) {
    // A function rather than a number, because the capacity can change while the player answers
    // the question about the shield. It is read for the check and again when the march page opens.
    auto room = [id = rally.rally_id()] { return RallyDataHelper::rallies().getRallyCapacityById(id); };
    auto mayJoin = [id = rally.rally_id(), room] { return ClickPromptHelper::isValidJoinRallyPlayer(id, room()); };
    MarchTroopManager::whenShieldMayEnd("您处于保护状态,集结其他玩家,保护将失效!", mayJoin, [=] {
        UserData::closeAllPanel();
        MarchPanel::open(rules::MARCH_RALLY, MarchTarget::cityOf(rally.player_info()),
                         {.rallyId = rally.rally_id(), .maxNum = room()});
    });
}

void defend(const msg::RallyInfo& rally) {
    auto leave = [] { UserData::closeAllPanel(); };
    isAtHeadquarters(rally) ? ReinforceTipPanel::open(rally.dest_pos(), leave)
                            : ReinforceTipPanel::open(rally.target_player_info(), leave);
}

}  // namespace

AllianceWarDetailPanel::AllianceWarDetailPanel(int64_t rallyId, ALLY_TYPE rallyType)
    : CommonTopPanel("AllianceWarDetailPanel", GetLanByKey("联盟战")), rallyId(rallyId), rallyType(rallyType) {}

void AllianceWarDetailPanel::setup() {
    load("allianceWarInforPanel.lyt");
    node<Button>("goToMapBtn").onClick([this] {
        const auto& rally = rallyData.rally_info();
        GameMapScene::show(rallyType == ALLY_TYPE::ALLY ? rally.player_info().position() : rally.dest_pos());
    });
    auto& list = node<TableView>("list");
    list.setRows(0, [this](int row) { return makeRow(row); });
    list.onTap([this, &list](int row) {
        // Free places have no troops to unfold.
        if (row < rallyData.rally_marches_size()) MarchRow::toggle(list, row);
    });
}

void AllianceWarDetailPanel::refresh() {
    const msg::RallyRecord* rally = ralliesOf(rallyType).getRallyDataById(rallyId);
    if (!rally) return close();  // the rally is over, or the player has lost access to it
    // The alliance's own rallies can be joined only while they gather. An enemy's rally stays on
    // show after it has set off, as its target can still be reinforced.
    if (rallyType == ALLY_TYPE::ALLY && rally->rally_info().march_type() != rules::MARCH_ENCAMP_RALLY) {
        close();
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("集结部队已出发"));
    }
    // This must come before the list is updated, because `makeRow` and the button handlers read
    // this copy.
    rallyData = *rally;
    std::vector<TableView::RowState> rows;
    for (const auto& march : rallyData.rally_marches()) rows.push_back(MarchRow::look(march, int(rows.size())));
    // With a capacity of 5 and 2 members, this adds "free 2" to "free 4", which `makeRow` numbers
    // 3 to 5. The second string changes with `mayHelp`, so that the button's state can follow it.
    for (int place = int(rows.size()); place < rules::constant(rules::Constant::rallyPlayerCapacity); ++place)
        rows.push_back({fillText("free %d", place), mayHelp() ? "open" : ""});
    node<TableView>("list").updateChangedRows(std::move(rows));
    showTimes();
}

void AllianceWarDetailPanel::showTimes() {
    showRallyHead(node("head"), rallyData, rallyType);
    auto& list = node<TableView>("list");
    for (int row = 0; row < rallyData.rally_marches_size(); ++row)
        if (engine::Node* cell = list.cell(row)) MarchRow::showArrival(*cell, rallyData.rally_marches(row));
}

engine::Ref<engine::Node> AllianceWarDetailPanel::makeRow(int row) {
    auto& list = node<TableView>("list");
    if (row < rallyData.rally_marches_size()) return MarchRow::make(rallyData.rally_marches(row), list, row);
    auto cell = engine::Layout::load("allianceWarInforUnit.lyt", list.size());
    cell->get<engine::Label>("rankLabel").setText(std::to_string(row + 1));
    auto& button = cell->get<Button>("joinAllianceWarBtn");
    button.setText(GetLanByKey(rallyType == ALLY_TYPE::ALLY ? "点击参加集结" : "点击增援盟友"));
    button.setEnabled(mayHelp());
    button.onClick([this] { help(); });
    return cell;
}

// The player whose id the rally bears cannot join it. The target of an enemy's rally cannot
// reinforce himself, but if the headquarters is attacked, everyone who sees the page may send
// troops.
bool AllianceWarDetailPanel::mayHelp() const {
    const auto& rally = rallyData.rally_info();
    if (rallyType == ALLY_TYPE::ALLY) return rallyId != UserData::getUserId();
    return isAtHeadquarters(rally) || rally.target_player_info().player_id() != UserData::getUserId();
}

void AllianceWarDetailPanel::help() {
    rallyType == ALLY_TYPE::ALLY ? join(rallyData.rally_info()) : defend(rallyData.rally_info());
}
