#include "game/MainScene/MainScene.h"

#include <algorithm>

#include "game/Buildings/BuildingPanel.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/BuildingDataHelper.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"

void MainScene::show() {
    auto scene = engine::make<engine::Node>();
    CCSceneManager::show(scene, MAIN_SCENE);
    Screen::open<MainScene>(*scene, 0);
}

void MainScene::setup() {
    load("newCityScene.lyt");
    for (auto& [posId, building] : BuildingDataHelper::all()) {
        auto* slot = dynamic_cast<engine::Button*>(layer().find("slot_" + std::to_string(posId)));
        if (!slot) continue;
        slot->setPicture("cityBuilding_" + std::to_string(building.config_id()) + "_1.png");
        slot->onClick([posId = posId] { UIViewLayer::open<BuildingPanel>(posId); });
    }
}

// Buildings are also found by their kind: "city/farm".
engine::Node* MainScene::outlet(std::string_view name) {
    for (auto& [posId, building] : BuildingDataHelper::all()) {
        std::string kind = rules::buildingList.at(building.config_id()).buildingEnName;
        std::transform(kind.begin(), kind.end(), kind.begin(), [](char c) { return c == ' ' ? '_' : char(std::tolower(c)); });
        if (kind == name) return layer().find("slot_" + std::to_string(posId));
    }
    return layer().find(name);
}
