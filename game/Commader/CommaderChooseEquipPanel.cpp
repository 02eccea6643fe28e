/*
 * Lists the pieces of the kind that one slot takes, keeps one of them chosen and asks the server
 * to put it on or take it off. setup() chooses the first piece, and refresh() rebuilds the list,
 * the grid and the button from the player's data. A tap in the grid changes the choice and runs
 * refresh() again.
 */
#include "game/Commader/CommaderChooseEquipPanel.h"

#include <algorithm>
#include <climits>

#include "engine/TableView.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Forge/EquipDetailPanel.h"
#include "game/Forge/ForgeGoods.h"
#include "proto/equipment.pb.h"

using engine::Button;
using EquipMaterialGemHelper::getEquipmentById;

namespace {

// Returns the pieces that fit the slot: the one worn there, those worn in other slots, and then the rest, the best first.
std::vector<int64_t> piecesFor(int slot) {
    std::vector<int64_t> pieces;
    for (const auto& piece : EquipMaterialGemHelper::sortEquipment())
        if (rules::equipment.at(piece.id()).equipType == rules::getKindOfSlot(slot)) pieces.push_back(piece.instance_id());
    // The sort key is 0 for the piece in this slot, the slot number for one worn elsewhere and
    // INT_MAX for one not worn. For slot 3, pieces worn in 3, in 1 and nowhere get 0, 1 and
    // INT_MAX. The unworn ones share a key, so only a stable sort keeps the order that
    // sortEquipment() gave them.
    std::ranges::stable_sort(pieces, {}, [slot](int64_t piece) {
        int wornIn = CommaderHelper::getSlotOf(piece);
        if (wornIn == slot) return 0;
        return wornIn ? wornIn : INT_MAX;
    });
    return pieces;
}

}  // namespace

CommaderChooseEquipPanel::CommaderChooseEquipPanel(int slot)
    : CommonTopPanel("CommaderChooseEquipPanel", GetLanByKey("装备")), slot(slot) {}

void CommaderChooseEquipPanel::setup() {
    load("commandChooseEquipPanel.lyt");
    node<Button>("equipBtn").onClick([this] { dress(); });
    node<Button>("moreInforBtn").onClick([this] { openDetail(); });
    if (auto pieces = piecesFor(slot); !pieces.empty()) chosen = pieces.front();
}

// Updates the chosen piece: the answer to an earlier request may change or remove it.
void CommaderChooseEquipPanel::refresh() {
    // Still 0 if setup() found no fitting piece.
    if (!chosen) return;
    const auto* piece = getEquipmentById(chosen);
    if (!piece) return close();
    // The exchange stores the new text while comparing it with the old one, so the name and buffs
    // are built again only if the choice or the piece's data has changed.
    if (std::string now = piece->SerializeAsString(); now != std::exchange(described, now)) describe(*piece);
    node<Button>("equipBtn").setText(CommaderData::isEquipOnDress(chosen) ? GetLanByKey("卸下") : GetLanByKey("穿上"));
    // The grid callbacks look pieces up in this member by index, so it is renewed just before the
    // grid is shown.
    listed = piecesFor(slot);
    auto show = [this](engine::Node& unit, size_t i) {
        if (const auto* piece = getEquipmentById(listed[i])) ForgeGoods::showPieceUnit(unit, *piece);
        unit.get("boundingBox").setVisible(listed[i] == chosen);
    };
    auto choose = [this](size_t i) {
        chosen = listed[i];
        refresh();
    };
    ForgeGoods::showGrid(node<engine::TableView>("list"), {listed, show, choose});
}

void CommaderChooseEquipPanel::describe(const msg::EquipmentBean& piece) {
    const auto& row = rules::equipment.at(piece.id());
    node<engine::Label>("equipmentInfoLabel").setText(leveled(GetLanByKey(row.equipName), row.equipLevel));
    ForgeGoods::showBuffs(node("buffs"), ForgeGoods::mergedBuffs(piece));
}

void CommaderChooseEquipPanel::dress() {
    if (refuseIf(CommaderData::heroIsCaught(), "指挥官被抓,不能操作装备!") ||
        refuseIf(CommaderData::heroIsKilled(), "指挥官被杀,不能操作装备!"))
        return close();
    const auto* piece = getEquipmentById(chosen);
    if (refuseIf(!piece, "请先选择一个装备,然后操作!")) return;
    // Bars only putting a piece on; taking one off works at any level. A level 9 commander is
    // refused a level 10 piece but may wear a level 9 one.
    bool tooHigh = CommaderData::getLevel() < rules::equipment.at(piece->id()).equipLevel;
    auto done = whileOpen([this] { close(); });
    if (CommaderData::isEquipOnDress(chosen)) CommaderHelper::takeOff(chosen, done);
    else if (!refuseIf(tooHigh, "指挥官等级较低, 不能穿戴此装备!")) CommaderHelper::wear(slot, chosen, done);
}

void CommaderChooseEquipPanel::openDetail() {
    if (refuseIf(!chosen, "您没有装备,无法查看详情,快去装备中心打造吧!")) return;
    UIViewLayer::open<EquipDetailPanel>(chosen, nullptr);
}
