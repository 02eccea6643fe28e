/*
 * Leads from the kinds of equipment to their recipes and on to the workbench. ForgeItemPanel keeps
 * the evaluated recipes in a member from which the table draws its cells, and evaluates them again
 * when the player has obtained materials. Crafting hands over only material ids: they are saved in
 * ForgeMemento, and the workbench picks them up when it opens.
 */
#include "game/Forge/ForgeDesignPanel.h"

#include "engine/Layout.h"
#include "engine/TableView.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Numbers.h"
#include "game/Forge/ForgeGoods.h"
#include "game/Forge/ForgePanel.h"
#include "rules/BuildingStrings.h"

using engine::Button, engine::Label, engine::Node, engine::Sprite, engine::TableView;
using EquipmentController::Recipe;

namespace {

void addNeed(Node& needs, const ForgeGood& what, bool met) {
    Node& line = *needs.add(engine::Layout::load("equipmentRecipeUnit2.lyt", needs.size()));
    line.get<Sprite>("icon").setPicture(what.icon);
    // The lines for level and cash have quality 0 and thus no background.
    line.get("iconBg").setVisible(what.quality > 0);
    if (what.quality) line.get<Sprite>("iconBg").setPicture(fillText("item_itemBg_%d.png", what.quality), true);
    line.get<Label>("needLabel").setText(what.name);
    line.get<Sprite>("mark").setPicture(met ? "condition_yes.png" : "condition_wrong.png");
}

void showNeeds(Node& needs, const Recipe& recipe) {
    const auto& row = rules::equipment.at(recipe.equipId);
    addNeed(needs, {leveled(GetLanByKey("指挥官"), row.equipLevel), "", "commonIcon_commanderExp.png"}, recipe.hasLevel);
    addNeed(needs, {numberAddThousandSeparator(row.price), "", "resourcesIcon_cash.png"}, recipe.hasCash);
    for (size_t slot = 0; slot < row.material.size(); ++slot) {
        // A slot that cannot be filled holds 0. Its line then names the material for quality 1 of
        // the required type and is marked as not met.
        int owned = recipe.allotted[slot];
        addNeed(needs, ForgeGood::material(owned ? owned : rules::getMaterialId(row.material[slot], 1)), owned);
    }
}

void showQuality(Node& cell, const Recipe& recipe, int quality) {
    // The qualities of a piece have consecutive ids: if the recipe is 1001, quality 3 is row 1003.
    int equipId = recipe.equipId + quality - 1;
    ForgeGoods::showFrame(cell.get("frame"), ForgeGood::equipment(equipId));
    // The odds depend on the materials alone. Choosing another quality moves the mark and changes
    // the frame and buffs, but not the percentages.
    ForgeGoods::showOdds(cell.get("odds"), rules::getQualityOdds(recipe.materials()), quality);
    ForgeGoods::showBuffs(cell.get("buffs"), rules::equipment.at(equipId).buffs);
}

}  // namespace

// The cell itself must be a Button, otherwise the cast throws.
void showForgeEntry(Node& cell, const std::string& icon, const std::string& name, std::function<void()> open) {
    cell.get<Sprite>("unitIcon").setPicture(icon);
    cell.get<Label>("unitTitleLabel").setText(name);
    dynamic_cast<Button&>(cell).onClick(std::move(open));
}

ForgeDesignPanel::ForgeDesignPanel(WayBack wayBack)
    : ForgeBasePanel("ForgeDesignPanel", GetLanByKey(rules::BuildingStrings::STR_FORGE_DESIGN), std::move(wayBack)) {}

void ForgeDesignPanel::setup() {
    load("equipmentRecipePanel.lyt");
    node<TableView>("list").setRows(int(rules::forgeItem.size()), [this](Node& cell, int row) {
        // Table rows count from 0, the rows of rules::forgeItem from 1.
        const auto& category = rules::forgeItem.at(row + 1);
        showForgeEntry(cell, category.icon, GetLanByKey(category.name), [this, row] {
            // The next page gets a copy of this page's own way back, because this page is closed
            // by the time the player returns. The reopened page can then still lead further back.
            moveOn<ForgeItemPanel>(row + 1, [further = wayBack] { UIViewLayer::open<ForgeDesignPanel>(further); });
        });
    });
}

ForgeItemPanel::ForgeItemPanel(int category, WayBack wayBack)
    : ForgeBasePanel("ForgeItemPanel", GetLanByKey(rules::forgeItem.at(category).name), std::move(wayBack)), category(category) {}

void ForgeItemPanel::setup() {
    load("equipmentRecipeList.lyt");
    // The table starts empty and gets its rows from updateMaterialEnough. Cells are drawn from the
    // member, so it has to be replaced before the rows are updated.
    node<TableView>("list").setRows(0, [this](Node& cell, int row) { showRecipe(cell, recipes[size_t(row)]); });
    node<Button>("helpBtn").onClick([] { CommonHelpInfoSPanel::open(ForgePanel::HELP); });
    node<Button>("getMaterialBtn").onClick([this] {
        CommonGetMaterialPanel::open(whileOpen([this] { updateMaterialEnough(); }));
    });
    updateMaterialEnough();
}

void ForgeItemPanel::updateMaterialEnough() {
    recipes = EquipmentController::getEquipmentsArrByType(rules::forgeItem.at(category).equipType);
    std::vector<TableView::RowState> rows;
    for (const Recipe& recipe : recipes) {
        // Collects what decides the look of a cell, so that a change can be noticed. With the
        // level reached, too little cash, material 11 in the first slot and none in the second,
        // this gives "1 0 11 0". Anything else that a cell comes to show from the recipe must be
        // added here.
        std::string looks = fillText("%d %d", recipe.hasLevel, recipe.hasCash);
        for (int material : recipe.allotted) looks += fillText(" %d", material);
        rows.push_back({std::to_string(recipe.equipId), looks});
    }
    node<TableView>("list").updateChangedRows(std::move(rows));
}

void ForgeItemPanel::showRecipe(Node& cell, const Recipe& recipe) {
    ForgeGood piece = ForgeGood::equipment(recipe.equipId);
    cell.get<Label>("equipNameLabel").setText(piece.name);
    cell.get<Label>("equipDescLabel").setText(piece.desc);
    showNeeds(cell.get("needs"), recipe);
    // Starts with the best quality in reach, but at least with 1: a 0 would select the row before
    // the recipe's first.
    showQuality(cell, recipe, std::max(1, rules::getBestQuality(recipe.materials())));
    for (int quality = 1; quality <= rules::EQUIP_QUALITY_NUM; ++quality)
        cell.get<Button>(fillText("quarlity_%d", quality)).onClick([&cell, recipe, quality] {
            showQuality(cell, recipe, quality);
        });

    auto& craft = cell.get<Button>("craftBtn");
    craft.setEnabled(recipe.equipCanForge());
    // The materials are saved before the page changes, because the workbench reads them during its
    // setup.
    craft.onClick([this, materials = recipe.materials()] {
        ForgeMemento::saveCraftMaterialIds(materials);
        moveOn<ForgePanel>();
    });
}
