#include "game/MainScene/Pages.h"

#include "game/Buildings/BuildingList.h"
#include "game/Buildings/EffectPanel.h"
#include "game/Buildings/ProductionPanel.h"
#include "game/Buildings/StoreHousePanel.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/MainScene/MainScene.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"

namespace {

using Open = void (*)(int posId);

// By the kind of building. The others show what they do at their level.
const std::map<int, Open> pages = {
    {rules::BUILDING_ID_FARM, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_WOOD, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_OIL, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_ORE, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_PEOPLE_HOUSE, BuildingPanel::show<ProductionPanel>},
    {rules::BUILDING_ID_STORE_HOUSE, BuildingPanel::show<StoreHousePanel>},
};

}  // namespace

void MainScene::buildById(int kind, int posId) {
    if (kind == rules::BUILDING_ID_GOLDEN && enableCollectGold()) return collectGold();
    auto found = pages.find(kind);
    found == pages.end() ? BuildingPanel::show<EffectPanel>(posId) : found->second(posId);
}

void openSlot(int posId) {
    MainScene::tileTapped(posId);
    const auto& slot = rules::TilePosId.at(posId);
    int center = BuildingDataHelper::getCCLevel();
    if (center < slot.visible) return;
    if (center < slot.unlock)
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("当前地块尚未解锁,请升级指挥中心到%d级", slot.unlock));
    if (const auto* building = BuildingDataHelper::getBuildingByPosId(posId)) MainScene::buildById(building->config_id(), posId);
    else UIViewLayer::open<BuildingList>(posId);
    AudioProxy::playTileClickedEffect();
}
