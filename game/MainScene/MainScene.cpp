#include "game/MainScene/MainScene.h"

#include <algorithm>

#include "engine/Stage.h"
#include "game/Buildings/BuildingPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/BuildingDataHelper.h"
#include "proto/building.pb.h"
#include "rules/CityTables.h"

void MainScene::show() {
    auto scene = engine::make<engine::Node>();
    CCSceneManager::show(scene, MAIN_SCENE);
    Screen::open<MainScene>(*scene, 0);
    AudioProxy::playMusic(AudioConfig::cityMusic);
}

void MainScene::setup() {
    engine::Node& city = load("newCityScene.lyt");
    const float zoom = 1.2f;
    city.setScale(zoom);
    engine::Size room = engine::Stage::get().size();
    engine::Vec2 middle = city.find("strongHold")->position();    // the player starts before the command center
    city.setPosition({room.w / 2 - middle.x * zoom, room.h / 2 - middle.y * zoom});
    for (auto& [posId, building] : BuildingDataHelper::all()) raise(posId, building);
}

void MainScene::raise(int posId, const msg::BuildingRecord& building) {
    auto* slot = layer().find<engine::Sprite>(rules::TilePosId.at(posId).btn);
    std::string picture = "cityBuilding_" + std::to_string(building.config_id()) + "_1.png";
    if (!slot || !engine::Sheets::has(picture)) return;           // the wall is part of the city itself
    if (rules::TilePosId.at(posId).floor) slot->setPicture("cityBuilding_city_slot_0.png");
    auto* house = slot->make<engine::Button>(picture);
    house->setName("slot_" + std::to_string(posId));
    house->setPosition({slot->size().w / 2, slot->size().h / 2});
    house->onClick([posId] { UIViewLayer::open<BuildingPanel>(posId); });
    for (auto& decoration : rules::buildingUpgradeInfor.at(building.config_id()).decorations)
        if (decoration.level <= building.level())
            house->make<engine::Sprite>(decoration.displayFrame)->setPosition({float(decoration.x), float(decoration.y)});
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
