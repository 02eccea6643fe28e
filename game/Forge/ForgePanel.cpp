/*
 * Runs the workbench. The player's taps change the slots, and show derives everything visible from
 * them: result, odds, prices and remaining stock. The job itself lives in CraftEquipmentState;
 * refresh copies it into the slots and sets `working`, which blocks changes by hand until the job
 * is gone. The last complete set of materials is kept outside the page, so it survives a visit to
 * the recipe book.
 */
#include "game/Forge/ForgePanel.h"

#include <algorithm>

#include "engine/Constraints.h"
#include "engine/TableView.h"
#include "game/Common/Countdown.h"
#include "game/Common/Price.h"
#include "game/CommonItem/SpeedUpPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Numbers.h"
#include "game/Core/State.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/UserData.h"
#include "game/Forge/ForgeBench.h"
#include "game/Forge/ForgeDesignPanel.h"
#include "game/Forge/ForgeRequest.h"
#include "proto/equipment.pb.h"
#include "rules/Buildings.h"

using engine::Button, engine::Label;

namespace {

// Shared by all instances of the page, as moving to another page closes the current one. Setup
// reads it to fill the slots.
Loaded<std::vector<int>> remembered;

// Longer than the one second between two launches, so sparks from the same slot overlap.
constexpr float MATERIAL_FLIGHT = 1.5f;

}  // namespace

void ForgeMemento::saveCraftMaterialIds(std::vector<int> materials) { *remembered = std::move(materials); }

ForgePanel::ForgePanel() : ForgeBasePanel("ForgePanel", GetLanByKey("制造装备")) {}

void ForgePanel::setup() {
    load("equipmentCraftPanel.lyt");
    for (size_t slot = 0; slot < slots.size(); ++slot)
        node<Button>(fillText("itemNode_%d", slot + 1)).onClick([this, slot] { takeOut(slot); });
    node<Button>("manufBtn").setPicture("btn_green_256_90.png", true);
    node<Button>("manufBtn").onClick([this] { craftEquipment(false); });
    node<Button>("instantManufBtn").onClick([this] { craftEquipment(true); });
    node<Button>("cancelManufBtn").onClick([this] { cancelCraft(); });
    node<Button>("accelerateManufBtn").onClick([] { SpeedUpPanel::open(rules::BlockStateConfig::CRAFT_EQUIP); });
    node<Button>("helpBtn").onClick([] { CommonHelpInfoSPanel::open(HELP); });
    // The way back opens a new workbench, which gets its materials from the remembered ones.
    node<Button>("recipesBtn").onClick([this] { moveOn<ForgeDesignPanel>([] { UIViewLayer::open<ForgePanel>(); }); });

    for (size_t slot = 0; slot < remembered->size() && slot < slots.size(); ++slot) {
        int id = (*remembered)[slot];
        // Stops at the first material that the stock no longer covers. If 7, 7, 7 is remembered
        // and two are owned, the third finds two already placed and is left out, with everything
        // after it.
        if (std::ranges::count(slots, id) >= EquipMaterialGemHelper::getMaterialNumById(id)) break;
        slots[slot] = id;
    }
    timers.every(1, [this] { sendSparks(); });
}

// --- the slots

std::vector<int> ForgePanel::placed() const {
    std::vector<int> materials;
    // The ids serve as their own condition: 0, an empty slot, counts as false and is dropped.
    std::ranges::copy_if(slots, std::back_inserter(materials), std::identity());
    return materials;
}

void ForgePanel::place(int materialId) {
    auto empty = std::ranges::find(slots, 0);
    // During a job the slots show the job's materials, so they must not be changed.
    if (working || empty == slots.end()) return;
    *empty = materialId;
    slotsChanged();
}

void ForgePanel::takeOut(size_t slot) {
    if (working) return;
    slots[slot] = 0;
    slotsChanged();
}

void ForgePanel::slotsChanged() {
    // An incomplete set does not overwrite the last complete one. Taking a material out and
    // reopening the page therefore brings the complete set back.
    if (rules::getRecipeOf(placed())) *remembered = placed();
    show();
}

// Clears the memory too, otherwise the next opening would put the same materials back if the stock
// still had them.
void ForgePanel::cleanGrid() {
    slots = {};
    remembered->clear();
}

void ForgePanel::show() {
    ForgeBench bench(node("bench"));
    for (size_t slot = 0; slot < slots.size(); ++slot) {
        auto& frame = bench.place(int(slot + 1));
        slots[slot] ? ForgeGoods::showFrame(frame, ForgeGood::material(slots[slot])) : ForgeGoods::showEmpty(frame);
    }
    std::vector<int> materials = placed();
    // The recipe is the row of the lowest quality, and better ones follow it: recipe 1001 with
    // best quality 4 shows row 1004. Without a recipe both are 0, which leaves the result empty
    // and no quality marked.
    int recipe = rules::getRecipeOf(materials), best = recipe ? rules::getBestQuality(materials) : 0;
    ForgeGood result = recipe ? ForgeGood::equipment(recipe + best - 1) : ForgeGood();
    recipe ? ForgeGoods::showFrame(bench.place(bench.RESULT), result) : ForgeGoods::showEmpty(bench.place(bench.RESULT));
    // The stars appear only during a job, in the colour of the best possible quality.
    bench.glow(working ? best : 0);
    node<Label>("resultLabel").setText(result.name);
    ForgeGoods::showOdds(node("odds"), recipe ? rules::getQualityOdds(materials) : rules::QualityOdds(), best);
    int cash = recipe ? rules::equipment.at(recipe).price : 0;
    showPrice(node<Button>("manufBtn"), cash);
    showPrice(node<Button>("instantManufBtn"), ForgeRequest::instantPrice(materials));
    node("instantManufBtn").get<Label>("cashLabel").setText(numberAddThousandSeparator(cash));
    node<Label>("manufCashLabel").setText(getDisplay(double(UserData::getCash())));
    showStock();
}

// Lists the materials that are not on the workbench. Those of a running job are no longer in the stock.
void ForgePanel::showStock() {
    auto stock = ForgeGoods::stock(COMBINE_TYPE::MATERIAL);
    if (!working)
        for (auto& entry : stock) entry.num -= std::ranges::count(slots, entry.id);
    // Runs after the subtraction, so a material that lies completely on the workbench disappears
    // from the list.
    std::erase_if(stock, [](auto& entry) { return entry.num <= 0; });
    ForgeGoods::showGrid(node<engine::TableView>("list"),
                         {ForgeGoods::idsOf(stock),
                          [stock](auto& unit, size_t i) { ForgeGoods::showStockUnit(unit, COMBINE_TYPE::MATERIAL, stock[i]); },
                          [this, stock](size_t i) { place(stock[i].id); }});
}

// --- the job

void ForgePanel::refresh() {
    const auto* job = CraftEquipmentState.getInfo();
    if (job) {
        // Cleared first, as a job may have fewer materials than there are slots; the minimum keeps
        // a longer list from running past the array.
        slots = {};
        std::copy_n(job->material_ids().begin(), std::min(job->material_ids_size(), rules::CRAFT_SLOTS), slots.begin());
    } else if (working) {
        // There was a job at the last refresh and now there is none, so its materials leave the
        // workbench.
        cleanGrid();
    } else {
        for (int& id : slots)  // a combination may have used up the material
            if (std::ranges::count(slots, id) > EquipMaterialGemHelper::getMaterialNumById(id)) id = 0;
    }
    // Set after the branches, which need the previous value to recognize the end of a job, and
    // before show, which needs the new one.
    working = job;
    auto& progress = node("cratfingProgressNode");
    progress.setVisible(working);
    engine::Constraints room = *node("list").constraints();
    // The list makes room for the progress bar by the bar's height. The exchange stores the new
    // margin and returns the old one, so the constraints are set only when it differs.
    if (float bottom = working ? progress.size().h : 0; bottom != std::exchange(room.bottom, bottom))
        node("list").setConstraints(room);
    auto left = CraftEquipmentState.getLeftTime();
    if (working) showTimeLeft(node("manufProgressBg"), double(left.seconds), left.share);
    show();
}

void ForgePanel::sendSparks() {
    if (!working) return;
    for (size_t slot = 0; slot < slots.size(); ++slot)
        if (slots[slot])
            ForgeBench(node("bench")).sendSpark(int(slot + 1), rules::material.at(slots[slot]).materialQuality, MATERIAL_FLIGHT);
}

void ForgePanel::craftEquipment(bool instant) {
    // The first reason that applies is reported and ends the chain. The check for a recipe has to
    // precede the lookup of its level below, which needs a valid id.
    if (refuseIf(!BuildingDataHelper::hasBuildById(rules::BUILDING_ID_FORGE), "城市中无指定建筑,你可以点击空余地块建造该建筑.") ||
        refuseIf(!BuildingDataHelper::getMaxBuildLv(rules::BUILDING_ID_FORGE), "建筑建造完成后才能正常工作.") ||
        refuseIf(isBeingDemolished(rules::BUILDING_ID_FORGE), "装备中心正在拆除,不能打造装备.") ||
        refuseIf(working, "当前正在打造装备") || refuseIf(!rules::getRecipeOf(placed()), "当前无装备可打造"))
        return;
    int level = rules::equipment.at(rules::getRecipeOf(placed())).equipLevel;
    if (CommaderData::getLevel() < level)
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("指挥官达到%d级才能打造此装备", level));
    ForgeRequest::craft(placed(), instant, whileOpen([this, instant] {
                            // Otherwise the slots are emptied only when refresh sees a job end; an
                            // instant order is cleared here instead. A timed one keeps its
                            // materials on display.
                            if (instant) cleanGrid();
                        }));
}

void ForgePanel::cancelCraft() {
    commonDialog(GetLanByKey("提示"), GetLanByKey("取消打造装备,将返回50%的资金和全部材料"),
                 whileOpen([this] { return working; }, ForgeRequest::cancelCraft));
}
