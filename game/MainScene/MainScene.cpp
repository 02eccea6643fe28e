/*
 * Passes calls about the buildings on to the current City, and does nothing or returns a neutral
 * value while there is none. The records in BuildingDataHelper decide what stands where: the full
 * builds and the reload both turn them into surfaces through `build`, which adds the state of the
 * building's job. `show` has to come first, since it creates the slots that the builds fill.
 */
#include "game/MainScene/MainScene.h"

#include "game/Animation/Traffic.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/SetHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/NewbieGuide.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/MainScene/City.h"
#include "proto/building.pb.h"

namespace {

void build(const msg::BuildingRecord& building) {
    MainScene::changeSurface(building.pos_id(), building.config_id(), building.level(), getBuildStateByBuildId(building.id()));
}

}  // namespace

void MainScene::show() {
    auto scene = engine::make<engine::Node>();
    CCSceneManager::show(scene, MAIN_SCENE);
    Screen::open<City>(*scene, 0);
    GameLayerPanel::setup(*scene);
    // These functions look up the city at each call, so the hooks may outlive the scene.
    Hooks::changeSurface = changeSurface;
    Hooks::removeSurface = removeSurface;
    SetHelper::planeEffects = [](bool on) { on ? PlaneManager::playEffect() : PlaneManager::stopEffect(); };
    AudioProxy::playMusic(AudioConfig::cityMusic);
}

void MainScene::setupRequestNotifyAndSchedulers() {
    if (City::get()) City::get()->begin();
}

engine::PanZoom* MainScene::zoomController() { return City::get() ? &City::get()->ground() : nullptr; }
engine::Node* MainScene::layer() { return City::get() ? &City::get()->ground().content() : nullptr; }

// Without a `guide` hook the tutorial counts as over, whatever NewbieGuideStep holds.
int MainScene::guideStep() { return guide ? NewbieGuideStep : int(END_GUIDE_ID); }

// --- the buildings

void MainScene::setupBuild() {
    for (auto& [posId, building] : BuildingDataHelper::all()) build(building);
}

void MainScene::setupBuildAsync(std::function<void(int, int)> progress, std::function<void()> done) {
    std::vector<int> posIds;
    for (auto& [posId, building] : BuildingDataHelper::all()) posIds.push_back(posId);
    if (posIds.empty()) return done ? done() : void();
    // One extra run reports the end: with 3 buildings, counts 1 to 3 build posIds[0] to posIds[2],
    // and count 4 calls `done`.
    auto step = [=, total = int(posIds.size())](double, double, int count) {
        if (count > total) return done ? done() : void();
        // The positions were gathered at the start, so a building may be gone by its turn. It is
        // skipped, but still counts as progress.
        if (const auto* building = BuildingDataHelper::getBuildingByPosId(posIds[count - 1])) build(*building);
        if (progress) progress(total, count);
    };
    ScheduleController::schedule(0, 0, int(posIds.size()) + 1, step, true);
}

void MainScene::destoryBuilds() {
    if (!City::get()) return;
    // Comes first, so that no page opens for a building that has just been removed.
    forgetTap();
    for (auto& [posId, slot] : City::get()->slots()) slot.removeSurface();
}

void MainScene::reloadBuilds() {
    if (!City::get()) return;
    for (auto& [posId, slot] : City::get()->slots()) {
        // A slot without a record is emptied, and one that shows something other than its record
        // is built anew. The rest keep their nodes and running animations.
        const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
        if (!building && slot.kind) slot.removeSurface();
        else if (building && !slot.shows(building->config_id(), building->level(), getBuildStateByBuildId(building->id())))
            build(*building);
    }
}

void MainScene::changeSurface(int posId, int kind, int level, int state) {
    if (City::get()) City::get()->changeSurface(posId, kind, level, state);
}

void MainScene::removeSurface(int posId, int) {
    if (City::get()) City::get()->removeSurface(posId);
}

void MainScene::updateFloorVisible() {
    if (!City::get()) return;
    // Occupied slots are skipped because their floor picture does not depend on the command
    // center's level.
    for (auto& [posId, slot] : City::get()->slots())
        if (!slot.kind) slot.setFloorVisible();
}

void MainScene::onStartAni(int kind) {
    if (City::get()) City::get()->setWorking(kind, true);
}
void MainScene::onStopAni(int kind) {
    if (City::get()) City::get()->setWorking(kind, false);
}

void MainScene::forgetTap() {
    if (!City::get()) return;
    for (auto& [posId, slot] : City::get()->slots()) {
        // The page opens at the end of an action on the slot's node, so stopping the actions
        // cancels it. The colour is reset because the touch effect may be cut off halfway.
        slot.node.stopActions();
        slot.node.setColor({});
    }
}

engine::Vec2 MainScene::tapPointOn(const engine::Node& place, engine::Vec2 wanted) {
    return City::get() ? City::get()->tapPointOn(place, wanted) : wanted;
}
bool MainScene::isClickTile() { return City::get() && City::get()->isClickTile(); }
