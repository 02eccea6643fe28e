/*
 * Joins the map view and its bars into one scene and passes calls from the rest of the game on to
 * the current GameMapView. `show` works without a view too: it then hands the place to
 * GameLayerPanel, which switches to the map. Static objects set the hooks through which a change
 * of alliance, a reconnect or the application reaches the map.
 */
#include "game/Map/GameMapScene.h"

#include "game/Core/AudioProxy.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Start.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/Loading/Application/VDAppDelegate.h"
#include "game/Map/GameMapView.h"
#include "game/Map/MapObjects.h"
#include "game/Map/WorldMapHud.h"
#include "game/March/MarchTroopManager.h"
#include "proto/common.pb.h"

using rules::Place;

namespace {

// After a reconnect, subscribes to the visible map units again: the server has forgotten them.
const LoadFunction refetch{LoadFunction::KINGDOM, [](auto&) { GameMapScene::reload(); }, true};

// Redraws cities only in the area of the player's own city, and only if it is in view. The troops
// are recoloured in either case.
void recolour(int64_t allianceId) {
    if (GameTmxMap* map = GameMapScene::getGameTmxMap(UserData::getUserPosition().d()))
        map->changeCityNameForChangeAlliance(allianceId);
    MarchTroopManager::updateColorForAlliance(allianceId);
}

const Start start{[] {
    Hooks::changeCityNameForChangeAlliance = recolour;
    VDAppDelegate::reloadMap = GameMapScene::reload;
}};

}  // namespace

namespace GameMapScene {

engine::Ref<engine::Node> make(const msg::Point* at) {
    auto scene = engine::make<engine::Node>();
    scene->setAnchor({0, 0});
    scene->setSize(CCSceneManager::getRunningScene()->size());
    // The view comes first because the bars get a reference to it.
    auto* view = Screen::open<GameMapView>(*scene, 0, at ? *at : UserData::getUserPosition());
    Screen::open<WorldMapHud>(*scene, UIViewLayer::TAG_TOP_LAYER, *view);
    AudioProxy::playMusic(AudioConfig::worldMusic);
    return scene;
}

void close() {
    // The reverse of the order in `make`: the bars refer to the view, so they close before it.
    for (const char* name : {WorldMapHud::NAME, GameMapView::NAME})
        if (Screen* screen = Screen::named(name)) screen->close();
}

void show(Place place) {
    // Area 0 is replaced before the check, and the check comes before anything is closed, so a
    // refused place leaves the panels as they were.
    if (!place.d) place.d = UserData::getUserPosition().d();
    if (!GameMapView::canShow(place)) return;
    CCDialogManager::clearup();
    GameLayerPanel::closeAllPanel();
    if (CCSceneManager::getIsWorldScene()) GameLayerPanel::switchScene();
    if (msg::Point point = place.point(); !GameMapView::get()) GameLayerPanel::switchToMapScene(&point);
    else gotoTiledPos(place);
}

bool gotoTiledPos(Place place) { return GameMapView::get() && GameMapView::get()->gotoTiledPos(place); }

void onHomeBtnClicked() { gotoTiledPos(UserData::getUserPosition()); }

void reload() {
    if (auto* view = GameMapView::get()) view->reload();
}

GameTmxMap* getGameTmxMap(int area) { return GameMapView::get() ? GameMapView::get()->getVisibleMapByArea(area) : nullptr; }

void addBattleEffect(Place city, int64_t defendTime, bool won) {
    if (GameTmxMap* map = getGameTmxMap(city.d)) MapObjects::addBattleEffect(*map, city, defendTime, won);
}

// Empty if the area of the player's city is out of view, or if no tile loaded there is suitable.
std::optional<Place> getNearestResTile() {
    Place city = UserData::getUserPosition();
    GameTmxMap* map = getGameTmxMap(city.d);
    return map ? map->getNearestResTile(city) : std::nullopt;
}

}  // namespace GameMapScene
