/*
 * Connects the layers of the main screen with pages, scenes, events and the guide. `start` opens
 * the lasting layers and installs the hooks through which other modules reach this one; `setup`
 * adds the layers of a new city. After that, changes of pages and scenes lead to `update`, which
 * refreshes the layers from current data. A timer checks once a second for events and the quiz.
 */
#include "game/GameLayer/GameLayerPanel.h"

#include <algorithm>

#include "game/Core/AudioProxy.h"
#include "game/Core/BroadcastHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/SetHelper.h"
#include "game/Core/System.h"
#include "game/Data/EventData.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserData.h"
#include "game/Event/EventHelper.h"
#include "game/GameLayer/BottomLayer.h"
#include "game/GameLayer/DestroyLayer.h"
#include "game/GameLayer/HelpLayer.h"
#include "game/GameLayer/RadarWarning.h"
#include "game/GameLayer/TimeList.h"
#include "game/GameLayer/TopLayer.h"
#include "game/MainScene/MainScene.h"
#include "game/Map/GameMapScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/Constants.h"
#include "rules/Notices.h"

namespace {

// Announces each quiz once, in the last five minutes before it.
void announceQuiz() {
    static double announced = 0;
    double start = GameLayerPanel::quizStart(), left = start - System::getEpochTime();
    // With the start at 10000, nothing happens at 9600 (400 left), and the message goes out at
    // 9800 (200 left). An unknown start of 0 gives a negative rest. During the guide the quiz is
    // not marked as announced, so the message can still follow within the window.
    if (start == announced || left <= 0 || left > 300 || GuideController::isGuide()) return;
    announced = start;
    BroadcastHelper::push(GetLanByKey(rules::broadcastConfig.at(1).message));
}

void checkEvents() {
    // Returns before EventData::update, so a change of events is not consumed while the game is
    // loading and the sound would be out of place.
    if (!CCSceneManager::getIsValid() || CCSceneManager::getRunningSceneType() == LOADING_SCENE) return;
    for (EventKind kind : {SOLO_EVENT, ALLIANCE_EVENT, KINGDOM_EVENT, HELL_EVENT})
        if (EventData::update(kind)) {
            AudioProxy::playEffect(AudioConfig::eventStart);
            EventHelper::syncEventList();
        }
    announceQuiz();
}

}  // namespace

namespace GameLayerPanel {

void start() {
    UIViewLayer::openPersistent<HelpLayer>(UIViewLayer::TAG_HELP_LAYER);
    UIViewLayer::openPersistent<TimeList>(UIViewLayer::TAG_TIMELIST_LAYER);
    UIViewLayer::openPersistent<BottomLayer>(UIViewLayer::TAG_BOTTOM_LAYER);
    UIViewLayer::openPersistent<RadarWarning>(UIViewLayer::TAG_RADAR_LAYER);
    ScheduleController::schedule(0, 1, ScheduleController::forever, [](double, double, int) { checkEvents(); });

    CCPanelManager::whenChanged(update);
    // Goes through the entry of the main screen, so its level limit and its log apply here too.
    CommonTopPanel::buyGold = [] {
        if (!GuideController::isGuide()) hudEntry("buySprite").tap();
    };
    UserData::closeAllPanel = UserData::closeGameLayerPanel = closeAllPanel;
    UserData::closeMainScenePanel = [] {
        for (auto name : {"BuildingPanel", "BuildingList", "RuralBuildingList"}) CCPanelManager::popByName(name);
        Hooks::removeAlliPanel();
    };
    UserData::hasUIPanel = [] { return getOpenPanelNum() > 0; };
    SetHelper::updateRecommendQuest = update;
}

void setup(engine::Node& city) {
    Screen::open<DestroyLayer>(city, 0);
    Screen::open<HudLayer>(city, 0, "leftContentLayer", "mainPanelLeftContent.lyt");
    Screen::open<TopLayer>(city, UIViewLayer::TAG_TOP_LAYER);
    // The new layers get their numbers and visibility from a refresh, not from being opened.
    update();
}

void update() {
    // Finds the layers by their type among all screens, so a new HudLayer is refreshed without
    // being registered here.
    for (Screen* screen : Screen::all())
        if (auto* layer = dynamic_cast<HudLayer*>(screen)) layer->refresh();
}

void setBottomClickEnable(bool yes) { BottomLayer::clickable = yes; }
void setChatLayerVisible(bool yes) {
    BottomLayer::chatVisible = yes;
    update();
}

size_t getOpenPanelNum() { return CCPanelManager::getPanelNum(); }

void closeAllPanel() {
    MainScene::forgetTap();
    CCPanelManager::clearup();
}

void switchScene() {
    // Ignores the tap while the map is sliding.
    if (GameMapScene::isSliding()) return;
    if (CCSceneManager::getIsWorldScene()) {  // from the view of all kingdoms, also closes the pages
        closeAllPanel();
        CCSceneManager::pop();
        return update();
    }
    if (getOpenPanelNum()) {
        closeAllPanel();
        // With pages open, the tap only closes them and the scene stays. Over the city, the guide
        // then goes on, as it may have been waiting for this.
        if (!CCSceneManager::getIsMainScene()) return;
        GuideController::continueGuideWhen(FIRST_GUIDE_ID, MAP_GUIDE_ID + 1);
        return GuideController::continueResearchGuide();
    }
    if (CCSceneManager::getIsMainScene()) return switchToMapScene();
    if (CCSceneManager::getIsMapScene()) {
        switchToMainScene();
        GuideController::continueGuideWhen(MAP_GUIDE_ID, MAP_END_GUIDE_ID);
    }
}

void switchToMapScene(const msg::Point* at) {
    // Dialogs need their own call, since closeAllPanel leaves them open.
    CCDialogManager::clearup();
    closeAllPanel();
    // Halts the city's zoom before the map covers it; there may be no controller.
    if (auto* city = MainScene::zoomController()) city->halt();
    CCSceneManager::push(GameMapScene::make(at), MAP_SCENE);
    update();
    GuideController::continueGuideWhen(FIRST_GUIDE_ID, MAP_END_GUIDE_ID);
}

void switchToMainScene(bool noEffect) {
    CCDialogManager::clearup();
    closeAllPanel();
    // The loop below removes map and kingdoms alike, so the city is reached in one call from
    // either.
    GameMapScene::close();
    while (CCSceneManager::getIsMapScene() || CCSceneManager::getIsWorldScene()) CCSceneManager::pop();
    AudioProxy::playMusic(AudioConfig::cityMusic);
    update();
    if (auto* city = MainScene::zoomController(); city && !noEffect) city->enter();
}

double getDestroyTime() {
    if (UserData::getLastDefendVictory()) return 0;
    double over = double(UserData::getLastDefendTime()) + rules::constant(rules::Constant::destroyFire);
    // With a defence lost at 1000 and a duration of 600, 300 seconds are left at 1300; from 1600
    // on the result is 0, never negative.
    return std::max(0., over - System::getEpochTime());
}

}  // namespace GameLayerPanel
