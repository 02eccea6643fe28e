/*
 * Builds the dialog in which the player picks a number of units, and the unit pictures and
 * resource strip that other pages share. `UnitBoard` runs the picker and shows the costs, and its
 * subclasses supply the limit through `most`, the price through `outlayOf` and the action of the
 * start button. A subclass calls `loadBoard` in its `setup`; after that each change of the number
 * runs `refresh`. Training sends a request, while the repair dialog only stores a selection.
 */
#include "game/Buildings/UnitBoard.h"

#include <algorithm>

#include "engine/Action.h"
#include "engine/AmountPicker.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"
#include "game/Buffer/BufferController.h"
#include "game/Buildings/TechTreePanel.h"
#include "game/Buildings/TroopInfoStatus.h"
#include "game/Buildings/TroopRequest.h"
#include "game/Common/Price.h"
#include "game/CommonItem/CommonUseResPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/IconNames.h"
#include "rules/Research.h"

using engine::Button, engine::Label, rules::BUILDING_ID_WALL;

void showUnit(engine::Node& frame, const rules::UnitKind& unit) {
    // Indexed by tier: tiers 0 and 1 share background 1, and tier 2 gets 3. Tiers outside the
    // table are clamped, so 7 gets background 5 like tier 4.
    constexpr int qualityOfTier[] = {1, 1, 3, 4, 5};
    int quality = qualityOfTier[std::clamp(unit.troopLv, 0, 4)];
    // The cast throws if the frame is not a sprite, so callers must pass the outlet of a unit
    // frame.
    dynamic_cast<engine::Sprite&>(frame).setPicture(fillText(rules::COMBINE_ITEM_BG, quality), true);
    frame.get<engine::Sprite>("icon").setPicture(fillText(rules::COMMON_SOLDIER_ICON, unit.troopIcon));
}

engine::Node& addUnitCell(engine::Node& grid, int type, const rules::UnitKind& unit, std::function<void()> tapped, int z) {
    engine::Node& cell = *grid.add(engine::Layout::load("unitCell.lyt"), z);
    cell.setName("troopNode_" + std::to_string(type));
    showUnit(cell.get("troopIcon"), unit);
    cell.get<Label>("troopNameLabel").setText(GetLanByKey(unit.troopName));
    // The button inside the cell is looked up by the cell's new name, so `setName` has to come
    // first.
    cell.get<Button>(cell.name()).onClick(std::move(tapped));
    return cell;
}

void showResourceStrip(engine::Node& strip) {
    // Both ends are included, so the strip needs a `resBtn` for every index from food to cash.
    for (int resource = rules::RES_NUM::food; resource <= rules::RES_NUM::cash; ++resource) {
        auto& column = strip.get<Button>("resBtn" + std::to_string(resource));
        column.get<Label>("stockLabel").setText(GetLanByKey("库存%s", getDisplay(double(UserData::getNumByResIndex(resource)))));
        column.onClick([resource] { CommonUseResPanel::open(resource); });
    }
}

// `unit` is a reference, not a copy, so the entry it refers to must outlive the dialog.
UnitBoard::UnitBoard(std::string name, int building, int type)
    : Dialog(std::move(name)), building(building), type(type), unit(TroopTrapData::getUnitKind(type, building)) {}

// `least` is the lowest number the picker allows, `first` the one it opens with, and `act`
// receives the number picked when the start button is tapped.
void UnitBoard::loadBoard(const std::string& action, int64_t least, int64_t first, std::function<void(int64_t num)> act) {
    engine::Node& board = Screen::load("barrackTrainingPanel.lyt").get("mainBg");
    showUnit(node("troopIcon"), unit);
    node<Label>("troopNameLabel").setText(GetLanByKey(unit.troopName));
    node<Label>("troopStrongLabel").setText(GetLanByKey(unit.strongTip));
    node<Label>("troopWeakLabel").setText(GetLanByKey(unit.weakTip));
    node<Button>("closeBtn").onClick([this] { close(); });
    node<Button>("troopStatusBtn").onClick([this] {
        close();
        UIViewLayer::open<TroopInfoStatusPanel>(building, type);
    });
    node<Button>("startBtn").setText(action);
    node<Button>("startBtn").onClick([this, act = std::move(act)] { act(chosen()); });
    auto& amount = node<engine::AmountPicker>("amount");
    // The upper end never falls below `least`: with a least of 1 and nothing affordable, the range
    // is 1 to 1 and the price of one unit is shown.
    amount.setRange(least, std::max(least, most()));
    amount.setValue(first);
    // Attached after the range and the first value are set, so those two calls do not reach
    // `refresh` through this handler.
    amount.onChange([this](int64_t) { refresh(); });

    constexpr float RISE = 80, RISE_SECONDS = .15f;
    board.run(engine::tween(RISE_SECONDS, [](engine::Node& rising, float share) {
        // `share` runs from 0 to 1: at .25 the board is 60 below its place and a quarter opaque,
        // and at 1 it is in place.
        rising.setPosition({0, (share - 1) * RISE});
        rising.setOpacity(share);
    }));
}

int64_t UnitBoard::chosen() { return node<engine::AmountPicker>("amount").value(); }

// Lowers the limit if the player can afford less than before. The limit never rises while the dialog is open.
void UnitBoard::refresh() {
    auto& amount = node<engine::AmountPicker>("amount");
    // If `most` gives 50, then 30, then 80, the limit goes to 50, then 30, and stays there.
    limit = std::min(limit, most());
    amount.setRange(amount.least(), std::max(amount.least(), limit));
    // The number is read after the range is set, since a lower limit may have changed it.
    Outlay outlay = outlayOf(amount.value());
    showResourceStrip(node("resBg"));
    showCosts(node("costs"), outlay.cost);
    node<Label>("timeLabel").setText(CCTimeDate::secondToString(outlay.seconds));
}

// --- training

int64_t TrainingTroopPanel::most() const { return TroopTrapData::getMaxNum(type, building); }

UnitBoard::Outlay TrainingTroopPanel::outlayOf(int64_t num) const {
    using Id = rules::BuffDescIdConfig;
    // Traps and troops have separate speed buffs; the speed affects only the time, not the cost.
    double speed = BufferController::getEffectValueByOne(building == BUILDING_ID_WALL ? Id::trapBuilding : Id::trainingSpeed);
    return {unit.cost * double(num), rules::getTrainingTime(unit, num, speed)};
}

// Selects at least one unit: the cost shows even if the player cannot order any.
void TrainingTroopPanel::setup() {
    // The picker opens at the largest order that is possible.
    loadBoard(GetLanByKey(building == BUILDING_ID_WALL ? "开始生产城防" : "开始生产"), 1, most(),
              [this](int64_t num) { createTroops(num); });
    nameResearch();
    // If nothing can be ordered, the guide is ended before the next call asks it to continue.
    if (!most()) GuideController::overGuide();
    GuideController::continueGuideWhen(FIRST_GUIDE_ID, MAP_GUIDE_ID);
}

// Removes the lock if the research ends while the dialog is open.
void TrainingTroopPanel::refresh() {
    UnitBoard::refresh();
    bool locked = TroopTrapData::isLocked(unit);
    node("troopUnlockNode").setVisible(!locked);
    // Exactly one of the two nodes is visible, so the texts from `nameResearch` can be filled in
    // whether the unit is locked or not.
    node("trooplockedNode").setVisible(locked);
}

void TrainingTroopPanel::nameResearch() {
    std::string name = GetLanByKey(unit.troopName);
    node<Label>("troopUnlockDescLabel")
        .setText(building == BUILDING_ID_WALL ? GetLanByKey("解锁该城防需要在科技中心中完成对<%s>的研究", name)
                                              : GetLanByKey("解锁该兵种需要在科技中心中完成对<%s>的研究", name));
    // The tech id is copied into the lambda, so it does not depend on the dialog after `close`.
    node<Button>("goToAcadamyBtn").onClick([this, techId = unit.unlockTech] {
        close();
        // Without a technology center there is no tree to show, so the panels are cleared and a
        // message tells the player to build one.
        if (BuildingDataHelper::hasBuildById(rules::BUILDING_ID_TECHNOLOGY)) return TechTreePanel::show(techId);
        CCPanelManager::clearup();
        commonDialog2(GetLanByKey("提示"), GetLanByKey("未发现科技中心,请在军事区点击空余地块建造科技中心"));
    });
}

void TrainingTroopPanel::createTroops(int64_t num) {
    if (building == BUILDING_ID_WALL) AudioProxy::playEffect(AudioConfig::troopTraining);
    std::string objection =
        building == BUILDING_ID_WALL ? TroopTrapData::canTrainingTrap(type) : TroopTrapData::canTrainingTroop(type);
    // An empty text means that nothing prevents the order. Otherwise it is the reason, which is
    // shown while the dialog stays open.
    if (!objection.empty()) return commonDialog2(GetLanByKey("提示"), objection);
    // The dialog closes in the callback and not right after sending.
    TroopRequest::train(building, type, num, whileOpen([this] {
                            close();
                            GuideController::continueGuideWhen(FIRST_GUIDE_ID, MAP_GUIDE_ID);
                        }));
}

// --- repair

static size_t placeOf(int type) {  // index in `getWounded()`
    // A kind without a row yields the number of rows, one past the last index, so test the result
    // before using it as an index.
    const auto& rows = HospitalDataHelper::getWounded();
    return size_t(std::ranges::find(rows, type, &HospitalDataHelper::Row::troopType) - rows.begin());
}

// `before` is read once here and keeps the old selection for comparison while the picker moves. A
// kind without a row counts as 0.
HospitalHealingPanel::HospitalHealingPanel(int type, std::function<void()> queued)
    : UnitBoard("HospitalHealingPanel", rules::BUILDING_ID_HOSPITAL, type),
      queued(std::move(queued)),
      before(placeOf(type) < HospitalDataHelper::getWounded().size() ? HospitalDataHelper::getWounded()[placeOf(type)].healNum
                                                                     : 0) {}

int64_t HospitalHealingPanel::most() const { return HospitalDataHelper::getMaxHealingNum(placeOf(type)); }

UnitBoard::Outlay HospitalHealingPanel::outlayOf(int64_t num) const {
    double speed = BufferController::getEffectValueByOne(rules::BuffDescIdConfig::healSpeed);
    // The rules take a list of units, so this kind is passed as a list of one.
    const rules::Amount units[] = {{type, num}};
    return {rules::getHealCost(units), rules::getHealTime(units, speed)};
}

void HospitalHealingPanel::setup() {
    // The least is 0, unlike in training, so that the player can take units out of the selection
    // again.
    loadBoard(GetLanByKey("加入队列"), 0, before, [this](int64_t num) {
        // This only stores the selection. The repair itself is sent later by
        // `TroopRequest::repair`, which collects the rows with a number above 0.
        HospitalDataHelper::setWounded(type, num);
        close();
        // The caller is told last, when the selection is stored and the dialog closed.
        queued();
    });
}

void HospitalHealingPanel::refresh() {
    // Runs first because it may lower the chosen number, on which the state of the button depends.
    UnitBoard::refresh();
    node<Button>("startBtn").setEnabled(chosen() > 0 || before > 0);  // 0 removes units that were chosen before
}
