/*
 * Chooses the page for a building by looking up its kind in a table of functions. Kinds without an
 * entry get the general page of effects, so a new kind can be opened before it has a page of its
 * own.
 */
#include "game/Buildings/Pages.h"

#include <map>

#include "game/Buildings/BuildingList.h"
#include "game/Buildings/EffectPanel.h"
#include "game/Buildings/ProductionPanel.h"
#include "game/Buildings/StoreHousePanel.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "rules/Buildings.h"

namespace {

using Open = void (*)(int posId);

// Plain function pointers: an entry must take the slot alone and cannot capture anything.
const std::map<int, Open> pages = {
    {rules::BUILDING_ID_FARM, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_WOOD, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_OIL, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_ORE, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_PEOPLE_HOUSE, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_STORE_HOUSE, BuildingPanel::show<StoreHousePanel>},
};

}  // namespace

void BuildingPages::open(int kind, int posId) {
    auto page = pages.find(kind);
    page == pages.end() ? BuildingPanel::show<EffectPanel>(posId) : page->second(posId);
}

void BuildingPages::openBuildList(int posId) { UIViewLayer::open<BuildingList>(posId); }
