/*
 * Shows how much of the player's resources the warehouse keeps safe. setup() wires the button with
 * the level at opening, while refresh() takes the current level and the running buff, so a
 * finished upgrade or a new buff changes the amounts without reopening the page.
 */
#include "game/Buildings/StoreHousePanel.h"

#include "game/Buffer/BuffDataHelper.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"
#include "rules/Economy.h"

void StoreHousePanel::setup() {
    load("storeHouse.lyt");
    node<engine::Button>("upgradeCenterBtn").onClick([level = BuildingDataHelper::getBuildingByPosId(posId)->level()] {
        CommonDescPanel::openBuilding(rules::BUILDING_ID_STORE_HOUSE, level);
    });
}

void StoreHousePanel::refresh() {
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    if (!building) return;  // the demolition has ended
    auto safe = rules::getProtect(building->level(), BuffDataHelper::getProtectResLimitBuff());
    // The protected amount is calculated once and holds for each of the four resources separately;
    // it is not divided among them.
    for (const char* label : {"foodLabel", "woodLabel", "oilLabel", "steelLabel"})
        node<engine::Label>(label).setText(numberAddThousandSeparator(safe.resources));
    node<engine::Label>("cashLabel").setText(numberAddThousandSeparator(safe.cash));
    // The cash label is filled at each level, but its node appears only from LV_MAX on.
    node("cashUnitNode").setVisible(building->level() >= rules::LV_MAX);
}

static const BuildingPage storeHouse{{rules::BUILDING_ID_STORE_HOUSE}, BuildingPanel::show<StoreHousePanel>};
