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
    int level = BuildingDataHelper::getBuildingByPosId(posId)->level();
    auto safe = rules::getProtect(level, BuffDataHelper::getProtectResLimitBuff());
    for (const char* label : {"foodLabel", "woodLabel", "oilLabel", "steelLabel"})
        node<engine::Label>(label).setText(numberAddThousandSeparator(safe.resources));
    node<engine::Label>("cashLabel").setText(numberAddThousandSeparator(safe.cash));
    node("cashUnitNode").setVisible(level >= rules::LV_MAX);
    node<engine::Button>("upgradeCenterBtn").onClick([level] {
        CommonDescPanel::openBuilding(rules::BUILDING_ID_STORE_HOUSE, level);
    });
}

static const BuildingPage storeHouse{{rules::BUILDING_ID_STORE_HOUSE}, BuildingPanel::show<StoreHousePanel>};
