/*
 * Chooses what a tap on a slot opens. Pages register an opener for their kinds in one map;
 * `openSlot` checks the command center's level, then the building's record, and `buildById` finds
 * the opener.
 */
#include "game/MainScene/Pages.h"

#include "game/Buildings/BuildingList.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/MainScene/MainScene.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"

namespace {

// Created on first use, so that a BuildingPage constructed during static initialization finds the
// map ready.
std::map<int, BuildingPage::Open>& pages() {
    static std::map<int, BuildingPage::Open> byKind;
    return byKind;
}

}  // namespace

BuildingPage::BuildingPage(std::initializer_list<int> kinds, Open open) {
    for (int kind : kinds) pages()[kind] = open;
}

// The kind must be registered, as `at` throws otherwise.
void MainScene::buildById(int kind, int posId) { pages().at(kind)(posId); }

void openSlot(int posId) {
    // The mission guide hears of taps on locked slots, too.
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
