/*
 * Offers the kinds of buildings that fit a free slot and leads from a tapped row to the page where
 * one is built. The slot decides at construction whether the list is urban or rural. setup() takes
 * the rows from getList() once, and the table then reads them by index, both to fill a cell and to
 * handle a tap. refresh() therefore changes the conditions in place and leaves the number and
 * order of the rows alone.
 */
#include "game/Buildings/BuildingList.h"

#include <algorithm>

#include "engine/TableView.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/BuildingsHelper/BuildingsConfigController.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/GoldMine/BindAccountPanel.h"
#include "game/GoldMine/PlatformData.h"
#include "game/MissionGuide/MissionGuideHelper.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/BuildingStrings.h"
#include "rules/CityTables.h"

using engine::Label, engine::TableView;
namespace Strings = rules::BuildingStrings;

namespace {

// Throws if the slot is not in the table of tiles.
bool isUrban(int posId) { return rules::TilePosId.at(posId).buildType == "URBAN"; }

// Whether the player may choose this kind of building. The opening tutorial allows only one.
bool mayChoose(bool urban, int kind) {
    // Before MAP_END_GUIDE_ID the tutorial leaves one choice: the technology building in an urban
    // slot, the farm in a rural one. Taps on other rows do nothing.
    return !GuideController::isGuide() || NewbieGuideStep >= MAP_END_GUIDE_ID ||
           kind == (urban ? rules::BUILDING_ID_TECHNOLOGY : rules::BUILDING_ID_FARM);
}

}  // namespace

// Asks isUrban() again for the base class, which is constructed before the member `urban` has its
// value.
BuildingList::BuildingList(int posId)
    : CommonTopPanel(isUrban(posId) ? "BuildingList" : "RuralBuildingList",
                     GetLanByKey(isUrban(posId) ? Strings::STR_URBAN_TITLE : Strings::STR_RURAL_TITLE)),
      posId(posId),
      urban(isUrban(posId)) {}

std::vector<BuildingList::Row> BuildingList::getList() const {
    std::vector<Row> rows;
    for (auto& [kind, building] : rules::buildingList) {
        // True if both sides agree: type 1 in an urban slot, or another type in a rural one. For
        // type 0 in a rural slot it compares false with false, so the kind is listed.
        bool here = building.canDestruct && (building.buildingType == 1) == urban;
        if (here && !(building.isUnique && BuildingDataHelper::hasBuildById(kind)))
            rows.push_back({kind, BuildingsConfigController::enoughBuildingLv(kind, 1)});
    }
    // Moves the rows that can be built to the front and keeps the table's order within both
    // groups: A (no), B (yes), C (no), D (yes) becomes B, D, A, C. A rural list stays in table
    // order.
    if (urban) std::stable_partition(rows.begin(), rows.end(), [](const Row& row) { return row.condition; });
    return rows;
}

void BuildingList::setup() {
    load("buildingList.lyt");
    node<Label>("commonPanelBoardLabel").setText(GetLanByKey(urban ? Strings::STR_URBAN_INFO : Strings::STR_RURAL_INFO));
    rows = getList();
    auto& list = node<TableView>("list");
    list.setRows(int(rows.size()), [this](engine::Node& cell, int row) { fill(cell, rows[size_t(row)]); });
    list.onTap([this](int row) { goToBuildingPanel(rows[size_t(row)].kind); });
    list.setLocked(GuideController::isGuide() && NewbieGuideStep < THIRD_GUIDE_ID);
    GuideController::continueGuideWhen(FIRST_GUIDE_ID, urban ? FIRST_END_GUIDE_ID : SECOND_GUIDE_ID);
    MissionGuideHelper::nextGuide();
}

// Updates the conditions: another building may have been completed.
void BuildingList::refresh() {
    // Does not sort again, so a row that becomes available stays where the player sees it, and the
    // indexes held by the table remain right.
    for (Row& row : rows) row.condition = BuildingsConfigController::enoughBuildingLv(row.kind, 1);
    node<TableView>("list").updateRows();
}

// Finds a row by its kind of building: "BuildingList/building_9".
engine::Node* BuildingList::outlet(std::string_view name) {
    for (size_t row = 0; row < rows.size(); ++row)
        if (name == "building_" + std::to_string(rows[row].kind)) return &node<TableView>("list").show(int(row));
    return CommonTopPanel::outlet(name);
}

void BuildingList::fill(engine::Node& cell, const Row& row) {
    const auto& building = rules::buildingList.at(row.kind);
    cell.get<engine::Sprite>("buildingIcon").setPicture(fillText("buildingIcon_building_%d.png", row.kind));
    cell.get<Label>("buildingName").setText(GetLanByKey(building.buildingName));
    cell.get<Label>("buildingDesc").setText(GetLanByKey(building.buildingListTip));
    // An empty text means no obstacle and hides the label below. For the golden building the
    // reasons below replace this one, and a closed platform takes precedence over a missing
    // account.
    std::string obstacle = row.condition ? "" : GetLanByKey("条件不足");
    if (row.kind == rules::BUILDING_ID_GOLDEN) {
        bool closed = VDConfigHelper::getIfCnPlatform();
        if (closed || !PlatformData::isBindPlatform())
            obstacle = closed ? GetLanByKey("暂未开放") : GetLanByKey("没有绑定Facebook");
        cell.get<engine::Node>("arrowSprite").setVisible(!closed);
    }
    cell.get<Label>("cannotBuildLabel").setText(obstacle);
    cell.get("cannotBuildLabel").setVisible(!obstacle.empty());
}

// The checks run from the strictest to the mildest: the tutorial and a closed platform swallow the
// tap, a missing account leads to the binding page instead. An unmet condition does not stop the
// player here.
void BuildingList::goToBuildingPanel(int kind) {
    if (!mayChoose(urban, kind)) return;
    if (kind == rules::BUILDING_ID_GOLDEN && VDConfigHelper::getIfCnPlatform()) return;
    if (kind == rules::BUILDING_ID_GOLDEN && !PlatformData::isBindPlatform()) {
        // Clears the open panels first, so that the binding page is not itself cleared away.
        CCPanelManager::clearup();
        UIViewLayer::open<BindAccountPanel>();
        return;
    }
    MissionGuideHelper::isValidGuide(kind);
    BuildingPanel::build(kind, posId);
}
