/*
 * Lets the player choose wounded troops and repair them, for resources over time or for gold at
 * once. The selection lives in HospitalDataHelper, not in the page: the buttons and the panel for
 * one kind change it there, and refresh() draws everything from it again. The page itself
 * remembers just which kinds have a cell, so that cells survive a refresh.
 */
#include "game/Buildings/Hospital.h"

#include <algorithm>
#include <utility>

#include "game/Buildings/TroopInfoStatus.h"
#include "game/Buildings/TroopRequest.h"
#include "game/Buildings/UnitBoard.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Common/Price.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/UserData.h"
#include "proto/troops.pb.h"

using engine::Button, engine::Label, engine::Node;

namespace {

// Must match the name that addUnitCell() gives a cell, since showWounded() finds the cells again
// by it.
std::string cellName(int type) { return "troopNode_" + std::to_string(type); }

// Clears the old data before the page exists, so its first refresh does not show an earlier
// selection.
const BuildingPage hospital{{rules::BUILDING_ID_HOSPITAL}, [](int posId) {
                                HospitalDataHelper::clearWounded();
                                BuildingPanel::show<HospitalPanel>(posId);
                            }};

}  // namespace

HospitalPanel::HospitalPanel(int posId) : QueuePage("HospitalPanel", posId, rules::BlockStateConfig::HOSPITAL) {}

void HospitalPanel::setup() {
    loadPage("hospitalMainPanel.lyt");
    node<Button>("queenAllBtn").onClick([this] {
        HospitalDataHelper::queueAll();
        refresh();
        // Tells the player why nothing was selected: there are wounded, but queueAll() could not
        // take any of them. Without wounded there is no message.
        refuseIf(HospitalDataHelper::getWoundedNum() && !HospitalDataHelper::getHealNum(), "资源不足");
    });
    node<Button>("healBtn").onClick([this] { healTroop(false); });
    node<Button>("moneyBtn").onClick([this] { healTroop(true); });
}

void HospitalPanel::refresh() {
    QueuePage::refresh();
    double capacity = HospitalDataHelper::getMaxPoint(), wounded = double(HospitalDataHelper::getWoundedNum());
    // Guards against a division by zero at capacity 0, and keeps the bar full when the wounded
    // exceed the capacity: 150 of 100 gives 1, not 1.5.
    node<engine::ProgressBar>("capacityBar").setValue(capacity > 0 ? float(std::min(1., wounded / capacity)) : 0);
    node<Label>("capacityLabel").setText(numberAddThousandSeparator(wounded) + "/" + numberAddThousandSeparator(capacity));
    node("healInforNode").setVisible(!HealingState.isRunning());
    node("noHospitalizedTipLabel").setVisible(wounded == 0);
    node<Button>("queenAllBtn").setEnabled(wounded > 0);
    showChoice();
    showWounded();
}

void HospitalPanel::showChoice() {
    int64_t chosen = HospitalDataHelper::getHealNum();
    showResourceStrip(node("resClickNode"));
    showCosts(node("costs"), HospitalDataHelper::getCostRes());
    node<Label>("healNumberLabel").setText(numberAddThousandSeparator(chosen));
    node<Label>("healTimeLabel").setText(CCTimeDate::secondToString(HospitalDataHelper::getHealTime()));
    showPrice(node<Button>("moneyBtn"), TroopRequest::getRepairPrice());
    for (const char* button : {"healBtn", "moneyBtn"}) node<Button>(button).setEnabled(chosen > 0);
}

void HospitalPanel::showWounded() {
    const auto& rows = HospitalDataHelper::getWounded();
    Node& grid = node("grid");
    // `std::exchange` empties `shown` and loops over the old list, so the loop can safely refill
    // the member. With cells 1, 2, 3 and wounded 2, 3, 4, it removes cell 1 and keeps 2 and 3; the
    // next loop adds 4.
    for (int type : std::exchange(shown, {}))  // keeps existing cells: the player may be touching one
        if (std::ranges::count(rows, type, &HospitalDataHelper::Row::troopType)) shown.push_back(type);
        else grid.get(cellName(type)).remove();
    for (const auto& row : rows) {
        int type = row.troopType;
        if (std::ranges::count(shown, type)) continue;
        addUnitCell(
            grid, type, rules::troopConfig.at(type), [this, type] { choose(type); }, -type);
        shown.push_back(type);
    }
    // By now each row has a cell, old or new, so the lookup by name finds one.
    for (const auto& row : rows) {
        Node& cell = grid.get(cellName(row.troopType));
        cell.get<Label>("troopNumberLabel").setText(numberAddThousandSeparator(row.woundedNum));
        cell.get<Label>("healedLabel").setText(numberAddThousandSeparator(row.healNum));
        cell.get("healNode").setVisible(row.healNum > 0);
    }
}

void HospitalPanel::choose(int type) {
    // The selection cannot be changed during a repair; the refusal tells the player to wait.
    if (refuseIf(HealingState.isRunning(), "维修中心已在工作中,请等待当前的修理工作完成后再试.")) return;
    UIViewLayer::open<HospitalHealingPanel>(type, whileOpen([this] { refresh(); }));
}

void HospitalPanel::healTroop(bool instant) {
    if (instant && UserData::getGold() < TroopRequest::getRepairPrice()) {
        // Reads gold and price anew whenever it is called, so the offer to buy gold does not rest
        // on the numbers at the time of the tap.
        auto lacksGold = [] { return UserData::getGold() < TroopRequest::getRepairPrice(); };
        commonDialog(GetLanByKey("提示"), GetLanByKey("金币不足,去商店购买金币?"),
                     whileOpen(lacksGold, [] { CommonTopPanel::buyGold(); }));
        return;
    }
    // After an instant repair the page stays open for further choices; after starting a timed one
    // the player leaves it.
    TroopRequest::repair(instant, whileOpen([this, instant] { instant ? refresh() : CCPanelManager::leave(*this); }));
}

std::string HospitalPanel::jobText() const {
    // Adds up all kinds in the job: 300 of one and 200 of another are shown as 500. Needs a
    // running repair, as the job's record is read without a null check.
    int64_t units = 0;
    for (const auto& unit : HealingState.getInfo()->current_heal_unit()) units += unit.number();
    return counted(GetLanByKey("维修部队"), double(units));
}

void HospitalPanel::cancel() {
    askToCancel(GetLanByKey("提示"), GetLanByKey("取消维修后无法维修部队,将返回50%的维修资源"), TroopRequest::cancelRepair);
}
