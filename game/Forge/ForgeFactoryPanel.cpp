/*
 * The menu of the forge building. A tap on an entry goes through switchPanel, which maps the row's
 * number to a page.
 */
#include "game/Forge/ForgeFactoryPanel.h"

#include "engine/TableView.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Forge/CombinePanel.h"
#include "game/Forge/ExhibitionPanel.h"
#include "game/Forge/ForgeDesignPanel.h"
#include "game/Forge/ForgePanel.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"

namespace {

// The rows of rules::forgeFun.
enum ForgeFun { EQUIP_FORGE = 1, MATERIAL_COMBINE, GEM_COMBINE, MATERIAL_GEM };

// The numbers follow the rows of rules::forgeFun, so a new row needs an enumerator and a branch
// here; an unknown number opens nothing.
void switchPanel(int function) {
    if (function == EQUIP_FORGE) UIViewLayer::open<ForgePanel>();
    if (function == MATERIAL_COMBINE) UIViewLayer::open<CombinePanel>(COMBINE_TYPE::MATERIAL);
    if (function == GEM_COMBINE) UIViewLayer::open<CombinePanel>(COMBINE_TYPE::GEM);
    if (function == MATERIAL_GEM) UIViewLayer::open<ExhibitionPanel>();
}

// Constructed at program start, which ties the building's id to this page.
const BuildingPage page{{rules::BUILDING_ID_FORGE}, BuildingPanel::show<ForgeFactoryPanel>};

}  // namespace

void ForgeFactoryPanel::setup() {
    load("equipmentCenterPanel.lyt");
    // A workbench opened from this menu therefore starts empty, while one opened from a recipe
    // starts with its materials.
    ForgeMemento::saveCraftMaterialIds({});
    node<engine::TableView>("list").setRows(int(rules::forgeFun.size()), [](engine::Node& cell, int row) {
        const auto& function = rules::forgeFun.at(row + 1);
        showForgeEntry(cell, function.icon, GetLanByKey(function.funName), [row] { switchPanel(row + 1); });
    });
    // Read once, so the button describes the level that the building had when the page opened.
    int level = BuildingDataHelper::getBuildingByPosId(posId)->level();
    node<engine::Button>("upgradeCenterBtn").onClick([level] { CommonDescPanel::openBuilding(rules::BUILDING_ID_FORGE, level); });
}
