/*
 * Runs the controls over the world map and moves the bars out of the way while the player drags. A
 * drag shows the coordinates and slides the bars out, and its end starts a fade and a timer that
 * brings them back. `out` holds how far the bars are away, from 0 to 1, and placeBars is the one
 * place that changes it together with their positions. Some bars are shared with other scenes, so
 * they are also put back on closing and when another scene covers the map.
 */
#include "game/Map/WorldMapHud.h"

#include "game/BookMark/BookmarkPanel.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Core/SetHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/TopLayer.h"
#include "game/Help/HelpDetailPanel.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Map/AllWorldMap.h"
#include "game/Map/GameMapHelper.h"
#include "game/Map/GameMapScene.h"
#include "game/Map/GameMapView.h"
#include "game/Map/SearchCoordinatePanel.h"
#include "game/March/MarchTroopManager.h"
#include "game/March/MarchTroopsInfoPanel.h"
#include "rules/Constants.h"

using engine::Button, engine::Label, engine::Node, engine::Vec2;
using rules::Place;

namespace {

constexpr int HELP_ENDS = 16;     // from this level of the command center on, the help button is hidden
constexpr double ARROW_FROM = 8;  // distance from the player's city in tiles
constexpr float SLIDE = .4f, FADE = 1.5f;
constexpr double BARS_RETURN_AFTER = 1;

// `way` is the offset of a bar when it is fully away. At a share of .5, the top bar is at (0, 100)
// and the time list at (-360, 0).
constexpr struct {
    const char* address;
    Vec2 way;
} BARS[] = {{"worldMainPanel/topBar", {0, 200}},
            {"worldMainPanel/rightBar", {150, 0}},
            {"worldMainPanel/bottomBar", {0, -140}},
            {"bottomLayer", {0, -140}},
            {"helpLayer", {0, -140}},
            {"timeList", {-720, 0}}};

Place home() { return UserData::getUserPosition(); }

}  // namespace

void WorldMapHud::setup() {
    HudLayer::setup();
    node<Button>("homeBtn").onClick([this] {
        GameMapScene::onHomeBtnClicked();
        showWhereabouts();
    });
    node<Button>("hqBtn").onClick([] { GameMapScene::gotoTiledPos(rules::getKingDomPosition(home().d)); });
    node<Button>("searchBtn").onClick([this] {
        // The middle of the screen may lie beyond the existing areas. The search then starts from
        // the player's own.
        int area = view.getMidScreenTiled().d;
        UIViewLayer::open<SearchCoordinatePanel>(rules::getIsExsitArea(area) ? area : home().d);
    });
    node<Button>("bookmarkBtn").onClick([] { UIViewLayer::open<BookmarkPanel>(); });
    node<Button>("worldMapBtn").onClick(AllWorldMap::open);
    node<Button>("marchBtn").onClick([] { UIViewLayer::open<MarchTroopsInfoPanel>(); });
    node<Button>("mapHelpBtn").onClick([] { HelpDetailPanel::open(HELP_DETAIL::WORLD_MAP); });
    node("mapHelpBtn").setVisible(BuildingDataHelper::getCCLevel() < HELP_ENDS);
    node("coordinateNode").setOpacity(0);

    using Event = engine::PanZoom::Event;
    view.onDrag = whileOpen([this](Event event) {
        if (event == Event::began) dragBegan();
        // Once the coordinates have faded out there is no need to work them out for each movement.
        if (event == Event::moved && node("coordinateNode").opacity() > 0) showWhereabouts();
        if (event == Event::ended) dragEnded();
    });
    fill(GameMapScene::isSliding, [this] { return out > 0 && CCSceneManager::getIsMapScene(); });
    pushes.on(CALLBACK_TYPE::KINGDOM, [this] { showHeadquarters(); });
}

void WorldMapHud::closed() { placeBars(0); }

void WorldMapHud::refresh() {
    HudLayer::refresh();
    if (!layer().inScene()) {  // another scene covers the map and shares some bars: put them back
        // The running slide must stop first, or its next step would move the shared bars away
        // again.
        node("topBar").stopActions();
        placeBars(0);
    }
    TopLayer::showStocks(layer());
    int marches = int(MarchTroopManager::MyTroops().size());
    node("marchBtn").setVisible(marches > 0);
    node("marchBtn").get<Label>("numLabel").setText(std::to_string(marches));
    showHeadquarters();
}

void WorldMapHud::showHeadquarters() {
    auto phase = KingDomHelper::getLeftTime(home().d);
    node<Label>("hqTimeLabel")
        .setText(phase.state == KingDomState::IDLE ? GetLanByKey("空闲") : CCTimeDate::secondToString(phase.seconds));
    node("warParticle").setVisible(phase.state == KingDomState::WAR);
    node("truceParticle").setVisible(phase.state == KingDomState::TRUCE);
}

// --- while the map is dragged

void WorldMapHud::dragBegan() {
    node("coordinateNode").stopActions();
    node("coordinateNode").setOpacity(1);
    // Cancels the return that an earlier drag has started, or the bars would come back in the
    // middle of this one.
    timers.stop(returning);
    if (SetHelper::isMapHUDOn()) slide(1);
}

void WorldMapHud::dragEnded() {
    // The coordinates stay for 1.5 seconds and fade for another 1.5. A new drag stops this and
    // shows them at once.
    node("coordinateNode").run(sequence(engine::wait(FADE), engine::fadeTo(FADE, 0)));
    // Needs no check of the setting: if the bars never slid away, `out` is 0 and `slide` does
    // nothing.
    returning = timers.once(BARS_RETURN_AFTER, [this] { slide(0); });
}

void WorldMapHud::showWhereabouts() {
    Place middle = view.getMidScreenTiled();
    double distance = rules::getDistance(home(), middle);
    node<Label>("coordinateLabel")
        .setText(rules::getIsExsitArea(middle.d) ? GameMapHelper::transTileCoordString(middle) : GetLanByKey("未知"));
    node<Label>("distanceLabel")
        .setText(distance > rules::constant(rules::Constant::marchDistance)
                     ? GetLanByKey("距离太远")
                     : captioned(GetLanByKey("距离"), std::to_string(int(distance))));
    Node& arrow = node("mapArrowSprite");
    arrow.setVisible(distance >= ARROW_FROM);
    arrow.setRotation(float(rules::getAngle(home(), middle)) - 45 - 180);  // points to the city; the picture points down
}

void WorldMapHud::slide(float to) {
    Node& bar = node("topBar");
    // One action on the top bar moves all the bars, so stopping it halts them together, and the
    // next slide starts from where they are.
    bar.stopActions();
    if (out == to) return;
    // The time is in proportion to the way left: from .25 to 1 takes .4 × .75 = .3 seconds. `from`
    // is a copy, because placeBars changes `out` at each step.
    bar.run(engine::tween(SLIDE * std::abs(to - out),
                          [this, from = out, to](Node&, float share) { placeBars(std::lerp(from, to, share)); }));
}

// `share`: how far the bars slide away. Each is in a layer that fills the stage, so (0, 0) is its normal position.
void WorldMapHud::placeBars(float share) {
    out = share;
    for (auto [address, way] : BARS)
        if (Node* bar = Screen::find(address)) bar->setPosition(way * share);
}
