/*
 * Shows the commander with equipment slots, experience and energy, and keeps them in step with the
 * player's data. refresh() compares the state and equipment last shown with the present ones, so
 * the stage is rebuilt only after a change, while experience and energy are written every time. A
 * change of state also toggles the buttons and swaps the overlay that covers a captured or killed
 * commander.
 */
#include "game/Commader/CommaderEquipPanel.h"

#include <algorithm>

#include "engine/Button.h"
#include "game/BuffScreens/BuffSummary.h"
#include "game/Commader/CommaderChooseEquipPanel.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommaderOverlays.h"
#include "game/Commader/CommanderView.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/UserData.h"
#include "game/Data/VitalityHelper.h"
#include "game/Forge/ForgeGoods.h"
#include "proto/equipment.pb.h"
#include "proto/hero.pb.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"

using engine::Button, engine::Label, engine::ProgressBar;

namespace {

constexpr int HELP = 1;

// A slot past LAST_SLOT is always locked. A lower one is locked only if it is empty and the forge
// level does not open it, so a slot that already holds a piece stays usable.
bool isLocked(int slot) {
    return slot > rules::LAST_SLOT || (!CommaderHelper::getWornIn(slot) &&
                                       !rules::isSlotOpen(slot, BuildingDataHelper::getMaxBuildLv(rules::BUILDING_ID_FORGE)));
}

// Returns the key of the text that says why nothing can be chosen for the slot, or null if a
// choice is possible. The lock is tested first, so a locked slot is never explained by a lack of
// pieces.
const char* whyNoChoice(int slot) {
    if (isLocked(slot)) return slot > rules::LAST_SLOT ? "暂未开放" : "将你的装备中心提升至21级,可解锁第三个肩章装备位";
    auto fits = [slot](auto& piece) { return rules::equipment.at(piece.id()).equipType == rules::getKindOfSlot(slot); };
    return std::ranges::any_of(EquipMaterialGemHelper::getEquipment(), fits) ? nullptr : "没有此类装备,请去装备中心打造";
}

// Returns a text that differs whenever the equipment does, medals included.
std::string describeEquipment() {
    // Joins the serialized pieces in slot order, with "-" for an empty slot. The placeholder makes
    // the position count: a piece moved from slot 1 to slot 2 changes the text although the piece
    // itself is the same.
    std::string all;
    for (int slot = 1; slot <= CommanderView::SLOTS; ++slot) {
        const auto* piece = EquipMaterialGemHelper::getEquipmentById(CommaderHelper::getWornIn(slot));
        all += piece ? piece->SerializeAsString() : "-";
    }
    return all;
}

}  // namespace

void CommaderEquipPanel::setup() {
    load("commandMainPanel.lyt");
    for (int slot = 1; slot <= CommanderView::SLOTS; ++slot)
        node<Button>(fillText("equipmentBtn_%d", slot)).onClick([this, slot] { chooseFor(slot); });
    node<Button>("helpBtn").onClick([] { CommonHelpInfoSPanel::open(HELP); });
    node<Button>("buffDetailsBtn").onClick([] { UIViewLayer::open<CommanderBuffPanel>(); });
    node<Button>("addExpBtn").onClick([this] { addExp(); });
    node<Button>("addEnergyBtn").onClick([] { CommonGetVitalityPanel::open(); });
}

void CommaderEquipPanel::refresh() {
    // The first refresh() takes this branch, because heroState starts at -1. showState() also
    // draws the equipment, so the second comparison is needed only while the state is unchanged.
    if (heroState != CommaderData::getHeroState()) showState();
    else if (worn != describeEquipment()) showEquipment();
    updateExpAndName();
    updateEnergy();
}

void CommaderEquipPanel::showState() {
    heroState = CommaderData::getHeroState();
    showEquipment();
    for (const char* buttons : {"buttonsNode", "addExpBtn", "addEnergyBtn"}) node(buttons).setVisible(rules::canLearn(heroState));
    node("expAndNameNode").setVisible(heroState != rules::HERO_KILLED);
    // Clears the pointer as it closes the old overlay, so that it does not keep pointing to a
    // closed screen. This comes before the new one opens; otherwise a captive who is executed
    // would have both overlays on the tab.
    if (overlay) std::exchange(overlay, nullptr)->close();
    if (heroState == rules::HERO_CAUGHT) overlay = Screen::open<CommaderCapturedPanel>(layer(), 1);
    if (heroState == rules::HERO_KILLED) overlay = Screen::open<CommaderExecutedPanel>(layer(), 1);
}

void CommaderEquipPanel::showEquipment() {
    // Remembered here and not in refresh(), so that a redraw caused by a new state counts too and
    // the next refresh() does not repeat it.
    worn = describeEquipment();
    auto& stage = node("stage");
    CommanderView::show(stage, CommaderData::getHeroId(), heroState);
    for (int slot = 1; slot <= CommanderView::SLOTS; ++slot) {
        auto& frame = CommanderView::slot(stage, slot);
        // A worn piece takes precedence over the lock. An empty slot that is open gets neither a
        // piece nor a lock picture.
        if (const auto* piece = EquipMaterialGemHelper::getEquipmentById(CommaderHelper::getWornIn(slot)))
            ForgeGoods::showPiece(frame, *piece);
        else if (isLocked(slot)) ForgeGoods::showEmpty(frame, "commander_slot_lock.png");
    }
}

void CommaderEquipPanel::updateExpAndName() {
    node<Label>("commanderNameLabel").setText(CommaderData::info().hero_name());
    // Without a row for the next level, the commander is at the top: the bar is full and the label
    // says so. Otherwise the bar shows the share of that row's experience, so 300 of 1200 gives
    // 0.25.
    const auto* next = rules::playerExp.find(CommaderData::getLevel() + 1);
    double exp = double(CommaderData::getExp());
    node<ProgressBar>("expBar").setValue(next ? float(exp / double(next->exp)) : 1);
    node<Label>("expLabel")
        .setText(next ? fillText("%s: %s/%s", levelText(CommaderData::getLevel()), numberAddThousandSeparator(exp),
                                 numberAddThousandSeparator(double(next->exp)))
                      : GetLanByKey("指挥官已满级"));
}

void CommaderEquipPanel::updateEnergy() {
    node<ProgressBar>("energyBar").setValue(float(VitalityHelper::getPercent()));
    node<Label>("energyLabel").setText(fillText("%d/%d", UserData::getEnergy(), rules::constant(rules::Constant::vitalityMax)));
}

void CommaderEquipPanel::chooseFor(int slot) {
    if (const char* reason = whyNoChoice(slot)) return commonDialog2(GetLanByKey("提示"), GetLanByKey(reason));
    UIViewLayer::open<CommaderChooseEquipPanel>(slot);
}

void CommaderEquipPanel::addExp() {
    // The chain stops at the first reason that applies, so the player gets one message at most.
    if (refuseIf(CommaderData::isFullLevel(), "指挥官已满级") ||
        refuseIf(CommaderData::heroIsCaught(), "指挥官已被俘虏,不能进行此操作") ||
        refuseIf(CommaderData::heroIsKilled(), "指挥官已被处决,不能进行此操作"))
        return;
    CommonExpPanel::open();
}
