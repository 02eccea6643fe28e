#include "game/NewbieGuide/GuideController.h"

#include <algorithm>

#include "game/Buffer/ShopBuffHelper.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Start.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AccountFile.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/Loading/Application/VDAppDelegate.h"
#include "game/MainScene/MainScene.h"
#include "game/NewbieGuide/Guide.h"
#include "game/Request/RequestHelper.h"
#include "proto/building.pb.h"
#include "proto/common.pb.h"
#include "proto/requests/User.h"
#include "proto/user.pb.h"
#include "rules/Buildings.h"
#include "rules/Jobs.h"

using namespace GuideController;

namespace {

constexpr int AFTER_THE_FARM = 1007, AFTER_THE_CENTER = 1011;  // the steps that begin when a construction ends
constexpr int TELLS_OF_COMMANDER = 1038, SENDS_COMMANDER = 1039;
constexpr int TELLS_OF_PROTECTION = 1045, ON_THE_RESEARCH_PAGE = 1049;

Loaded<int> shownStep;  // 0: none. Stays set if the view of the step was removed with its scene.
Loaded<rules::Place> nearestTile;

bool hasSeenResearch() { return UserData::info().fresh_mask() & rules::RESEARCH_SEEN; }

// Whether a shield still lasts almost a day or longer, as the assistant's text says.
bool isFreshlyProtected() {
    constexpr double ALMOST_A_DAY = 23 * 3600;
    return std::ranges::any_of(ShopBuffHelper::getBufferData(), [](const rules::BoughtBuff& buff) {
        return buff.isShield() && double(buff.endTime()) - System::getEpochTime() >= ALMOST_A_DAY;
    });
}

// Whether to skip a step: one about the commander while the commander is away, or one about a new shield that is not there.
bool isPointless(int step) {
    if (step == TELLS_OF_COMMANDER || step == SENDS_COMMANDER) return !CommaderData::heroIsInHome();
    return step == TELLS_OF_PROTECTION && !isFreshlyProtected();
}

void syncFreshMask(int mask) {
    msg::SetFreshMaskReq req;
    req.set_fresh_mask(mask);
    RequestHelper::sendInBackground(msg::REQUEST_SYNC_FRESHMASK, req,
                                    {.onData = [mask](const auto&) { UserData::edit().set_fresh_mask(mask); }});
}

// Saves the step on the server, without waiting for the answer.
void syncNewBieId(int step) {
    msg::SetFreshStateReq req;
    req.set_fresh_state(step == THIRD_END_GUIDE_ID ? rules::TUTORIAL_OVER : step);
    auto stored = [step](const auto&) {
        AccountFile::setCity(true);
        if (step > THIRD_GUIDE_ID && !hasSeenResearch()) syncFreshMask(UserData::info().fresh_mask() | rules::RESEARCH_SEEN);
    };
    RequestHelper::sendInBackground(msg::REQUEST_SYNC_FRESHSTATE, req, {.onData = stored});
}

void beginResearchGuide() {
    GameLayerPanel::switchToMainScene(true);
    startGuideByStep(THIRD_GUIDE_ID);
}

// Whether the research tutorial is still to come: the science center was finished while the player was offline, or the player
// left before reading what it is for.
bool awaitsResearchGuide() {
    const auto* center = BuildingDataHelper::getBuildingByConfigId(rules::BUILDING_ID_TECHNOLOGY);
    return NewbieGuideStep == THIRD_GUIDE_ID && center && center->level() > 0 && !hasSeenResearch();
}

void constructionEnded(int kind, int state) {
    if (NewbieGuideStep == AFTER_THE_FARM || NewbieGuideStep == AFTER_THE_CENTER) {
        if (*shownStep == NewbieGuideStep - 1) startGuideByStep(NewbieGuideStep);
    } else if (kind == rules::BUILDING_ID_TECHNOLOGY && state == rules::BUILD_STATUS::BUILDING_BUILDING && !hasSeenResearch() &&
               !isGuide()) {
        if (VDAppDelegate::getIsForeground()) beginResearchGuide();
        else VDAppDelegate::registerFunc("researchGuide", beginResearchGuide);
    }
}

const Start start{[] {
    MainScene::guide = [] {
        if (!isGuide() && !awaitsResearchGuide()) return;
        if (!CCSceneManager::getIsMainScene()) GameLayerPanel::switchToMainScene(true);  // each part begins in the city
        startGuideByStep(NewbieGuideStep);
    };
    Hooks::constructionEnded = constructionEnded;
}};

}  // namespace

namespace GuideController {

bool isGuide() { return MainScene::guideStep() <= MAP_END_GUIDE_ID; }
bool canOpenChatPanel() { return MainScene::guideStep() >= MAP_GUIDE_ID; }

void startGuideByStep(int step) {
    closeGuide();
    const auto* row = rules::guideConfig.find(step);
    if (!row) return;
    if (isPointless(step)) return startGuideByStep(row->nextStep);
    NewbieGuideStep = row->nextStep ? row->nextStep : END_GUIDE_ID;
    LogProxy::sendGuideFunnelLog(step);
    syncNewBieId(step);
    *shownStep = step;
    Screen::open<Guide>(*CCSceneManager::getRunningScene(), UIViewLayer::TAG_GUIDE_LAYER, step, *row);
    GameLayerPanel::update();
}

void continueGuideWhen(int from, int before) {
    if (*shownStep && NewbieGuideStep >= from && NewbieGuideStep < before) startGuideByStep(NewbieGuideStep);
}

void researchPageOpened() {
    if (NewbieGuideStep >= THIRD_GUIDE_ID && NewbieGuideStep <= ON_THE_RESEARCH_PAGE) startGuideByStep(ON_THE_RESEARCH_PAGE);
}

void setNearestPos(rules::Place tile) { *nearestTile = tile; }
rules::Place getNearestPos() { return *nearestTile; }
bool ifValidTile(rules::Place tile) { return !isGuide() || tile == *nearestTile; }

void closeGuide() {
    *shownStep = 0;
    if (Screen* guide = Screen::named(Guide::NAME)) guide->close();
}

void overGuide() {
    if (!isGuide()) return;
    closeGuide();
    NewbieGuideStep = THIRD_GUIDE_ID;
    syncNewBieId(MAP_END_GUIDE_ID);
}

}  // namespace GuideController
