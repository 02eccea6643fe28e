/*
 * Runs a step by polling. `setup` builds the spotlight and the text, then `watch` looks for the
 * target about ten times a second. `approach` brings a found target into view, locks scrolling and
 * lights it, and notes in `undo` how to revert this when the step closes. Time without a reacting
 * target adds up in `missingFor` until `abandonStep` leaves the step. Beginning another step
 * closes this screen, so the methods do nothing more after that.
 */
#include "game/NewbieGuide/Guide.h"

#include <map>

#include "engine/Action.h"
#include "engine/PanZoom.h"
#include "engine/ScrollView.h"
#include "game/ClickPrompt/MapPrompt.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/State.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/MainScene/MainScene.h"
#include "game/Map/GameMapHelper.h"
#include "game/Map/GameMapScene.h"
#include "game/Map/GameTmxMap.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/NewbieGuide/Spotlight.h"
#include "proto/common.pb.h"
#include "proto/map.pb.h"
#include "rules/Buildings.h"

using engine::Node, engine::Weak;

namespace {

constexpr double LOOKS_EVERY = .1, WAITS_FOR_TARGET = 2;  // seconds
constexpr int TAPS_IN_VAIN = 4;
constexpr float GLIDES_IN = .8f;
constexpr int FINDS_TILE = 1035, SENDS_MARCH = 1040, NOTHING_TO_GATHER = 1041, TILE_SEARCH_IN_FUNNEL = 12;
constexpr int MOST_FAILURES = 3;
// Kept outside `Guide`, since each new search opens a new one. At three failures, `findAddress`
// stops searching.
Loaded<int> failures;  // failed attempts to send a march

// The last match wins, which relies on `Screen::all` listing upper screens after lower ones.
Screen* topmost(Screen::Kind kind) {
    Screen* top = nullptr;
    for (Screen* screen : Screen::all())
        if (screen->kind() == kind) top = screen;
    return top;
}

// A disabled button counts as missing, like a null or invisible node. Nodes of other types only
// have to be on screen.
bool isUsable(const Node* node) {
    const auto* button = dynamic_cast<const engine::Button*>(node);
    return node && node->onScreen() && (!button || button->enabled());
}

// Closes the pages that cover the target. The function bar is beside the pages, and dialogs are above them.
void uncover(const Node& target, std::string_view address) {
    if (address.starts_with("bottomLayer/") || topmost(Screen::Kind::dialog)) return;
    // Asks for the topmost page again after each closing. It stops at the page that holds the
    // target, or when none is left, as for a target in the city or on the map.
    for (Screen* page; (page = topmost(Screen::Kind::panel)) && !isWithin(&target, page->layer());) page->close();
}

}  // namespace

void Guide::setup() {
    spotlight = layer().make<Spotlight>(row.mapMove.empty());
    if (!row.lyt.empty()) {
        load(row.lyt + ".lyt");
        node<engine::Label>("guideLabel").setText(GetLanByKey(row.text));
        node<engine::Button>("continueBtn").onClick([this] { goOn(); });
    }
    if (step != FIRST_GUIDE_ID && step != SECOND_GUIDE_ID && step != THIRD_GUIDE_ID)
        AudioProxy::playEffect(AudioConfig::newbieGuide);
    fill(MainScene::framed, [this] { return target.get(); });
    timers.every(LOOKS_EVERY, [this] { watch(); });
}

void Guide::closed() {
    for (auto& giveBack : undo) giveBack();
}

// A step without a target offers its continue button. Otherwise the target is given out only while
// lit, so it is null while the ground still glides.
Node* Guide::outlet(std::string_view name) {
    if (name != "step" + std::to_string(step)) return Screen::outlet(name);
    if (row.target.empty()) return Screen::outlet("continueBtn");
    return spotlight->isLit() ? target.get() : nullptr;
}

void Guide::goOn() { GuideController::startGuideByStep(row.nextStep); }

// Leaves a step whose target is missing or does not react. On the way to a march, looks for another tile instead. That counts as
// a failure, unless the player has closed the page of the target.
void Guide::abandonStep() {
    if (step < FINDS_TILE || step > SENDS_MARCH) return goOn();
    // A target that is still there has not reacted, and one that was never found is missing: both
    // are failures. One that was found and then lost is not; `watch` has cleared `target` by then.
    if (target || !wasFound) ++*failures;
    findNextTile();
}

void Guide::findNextTile() {
    MapPrompt::closeAll();
    GameLayerPanel::closeAllPanel();
    GuideController::startGuideByStep(FINDS_TILE);
}

// Whether the resource tile of the march has gone, or has an owner by now.
bool Guide::isTileTaken() const {
    // Before the first step has found its target, the stored tile may still be that of an earlier
    // search, so it is not checked yet.
    if (step < FINDS_TILE || step > SENDS_MARCH || (step == FINDS_TILE && !wasFound)) return false;
    const rules::Place tile = GuideController::getNearestPos();
    const GameTmxMap* map = GameMapScene::getGameTmxMap(tile.d);
    // Without data about the tile, it counts as free.
    if (!map || !map->knows(tile)) return false;
    const msg::MapResource* resource = map->getResInfo(tile);
    return !resource || resource->owner_id();
}

// Whether the step has to wait for a request of the player, a notice or the map's data. Requests without a spinner delay no step.
bool Guide::mustWait() const {
    const GameTmxMap* map = GameMapScene::getGameTmxMap(UserData::getUserPosition().d());
    return Screen::named("LoadingPanel") || topmost(Screen::Kind::notice) || (step == FINDS_TILE && map && map->isLoading());
}

void Guide::watch() {
    if (isTileTaken()) return findNextTile();
    bool waits = mustWait();
    // A tip that is open after a tap on the target is taken as a refusal, which holds for the rest
    // of the step.
    if (spotlight->taps() && Screen::named("CommonTipDialog3")) isRefused = true;
    if (!row.target.empty() && !isUsable(target.get())) {
        target = {};
        spotlight->light(nullptr);
        // The address is worked out once per step, and not while waiting: on the step that picks a
        // tile, the map must have loaded first.
        if (address.empty() && !waits && !findAddress()) return;
        if (Node* found = address.empty() ? nullptr : Screen::find(address); isUsable(found)) approach(*found);
    }

    Screen* dialog = topmost(Screen::Kind::dialog);
    bool isHidden = dialog && !isWithin(target.get(), dialog->layer());
    layer().setVisible(!isHidden);
    // Time spent hidden or waiting does not count towards giving up, and a step without a target
    // never times out.
    if (isHidden || waits || row.target.empty()) return;

    if (target) uncover(*target.get(), address);
    // Four taps without effect, or a single refused one when sending the march, make the target
    // count as missing. From then on each look adds .1, so the step is left after about two
    // seconds.
    int maxTaps = step == SENDS_MARCH && isRefused ? 1 : TAPS_IN_VAIN;
    missingFor = target && spotlight->taps() < maxTaps ? 0 : missingFor + LOOKS_EVERY;
    if (missingFor > WAITS_FOR_TARGET) abandonStep();
}

bool Guide::findAddress() {
    static const std::map<std::string, int> buildings = {{"findBarrack", rules::BUILDING_ID_ARMS_FACTORY},
                                                         {"findAcadamy", rules::BUILDING_ID_TECHNOLOGY}};
    address = row.target;
    if (address.starts_with("city/") && !CCSceneManager::getIsMainScene()) {
        // Copied first, because the change of scene can remove this guide together with the old
        // scene.
        int again = step;
        GameLayerPanel::switchToMainScene(true);
        GuideController::startGuideByStep(again);
        return false;
    }
    // For these rows the address is a pattern, completed with the position id of the building.
    if (auto kind = buildings.find(row.mapMove); kind != buildings.end())
        address = fillText(address, BuildingDataHelper::getMaxBuildPosId(kind->second));
    if (step != FINDS_TILE) return true;

    // Off the map, without troops at home or after three failures, there is no search, and the
    // tutorial goes on with `NOTHING_TO_GATHER`.
    bool canMarch = CCSceneManager::getIsMapScene() && TroopTrapData::getHomeTroopNum() && *failures < MOST_FAILURES;
    auto tile = canMarch ? GameMapScene::getNearestResTile() : std::nullopt;
    LogProxy::sendFunnelLog(LogProxy::GUIDE_FUNNEL, TILE_SEARCH_IN_FUNNEL, !tile);
    if (!tile) {
        GuideController::startGuideByStep(NOTHING_TO_GATHER);
        return false;
    }
    // Stores the tile itself, which `isTileTaken` and `ifValidTile` need; the address takes the
    // converted coordinates, such as "12,34".
    GuideController::setNearestPos(*tile);
    rules::Place shown = GameMapHelper::transTileCoord(*tile);
    address = fillText(address, fillText("%d,%d", shown.x, shown.y));
    return true;
}

// Scrolls to the target, and locks scrolling so that it stays in view.
void Guide::approach(Node& found) {
    target = &found;
    wasFound = true;
    engine::ScrollView::reveal(found);
    engine::PanZoom* ground = nullptr;
    for (Node* above = found.parent(); above; above = above->parent()) {
        // Goes on to the root: the outermost `PanZoom` is kept, while every list on the way is
        // locked.
        if (auto* view = dynamic_cast<engine::PanZoom*>(above)) ground = view;
        if (auto* list = dynamic_cast<engine::ScrollView*>(above)) {
            list->setLocked(true);
            // Held weakly, since the list may be gone before the step closes.
            undo.push_back([list = Weak(list)] { list ? list->setLocked(false) : void(); });
        }
    }
    if (!ground) return spotlight->light(&found);

    ground->setEnableMove(false);
    // The spotlight stays dark during the glide and so blocks all touches until the target has
    // arrived. If the target has vanished meanwhile, it stays dark.
    ground->glideTo(found, GLIDES_IN, whileOpen([this] { spotlight->light(target.get()); }));
    // The pulsing never ends by itself, so the undo step has to stop it and reset the color.
    found.run(engine::repeat([] { return sequence(engine::tintTo(1, {170, 170, 140}), engine::tintTo(1, {})); }));
    undo.push_back([ground = Weak(ground), pulsing = target] {
        if (ground) ground->setEnableMove(true);
        if (!pulsing) return;
        pulsing->stopActions();
        pulsing->setColor({});
    });
}
