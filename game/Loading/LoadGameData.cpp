#include "game/Loading/LoadGameData.h"

#include "engine/Guard.h"
#include "engine/Stage.h"
#include "engine/Texture.h"
#include "game/ChatRoom/ChatHelper.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/BroadcastHelper.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Data/AccountFile.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/GameData.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "game/Data/VitalityHelper.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GoldMine/PlatformData.h"
#include "game/Loading/LoadingScene.h"
#include "game/Loading/LoginRequest.h"
#include "game/Loading/ReloadingPanel.h"
#include "game/MainScene/MainScene.h"
#include "game/Map/GameMapScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Request/RequestHelper.h"
#include "platform/SafeFile.h"
#include "platform/SocketClient.h"
#include "proto/requests/Sync.h"
#include "proto/sync.pb.h"
#include "rules/GoldMine.h"
#include "rules/Guide.h"
#include "rules/Results.h"

namespace {

const LoadFunction vitality{LoadFunction::VITALITY, [](auto&) { VitalityHelper::start(); }};
const LoadFunction alliance{LoadFunction::ALLIANCE, [](auto&) { AllianceDataHelper::init(); }, true};

bool reloading = false, building = false;
// Increases with each call of `showCity`, and when the game is left or loaded again. Callbacks of earlier calls are ignored.
int latestCall = 0;

msg::SyncDataReq request() {
    msg::SyncDataReq req;
    req.set_user_id(AccountFile::getUserId());
    req.set_token(AccountFile::getGameToken());
    req.set_platform(UserData::getPushPlatform());
    if (PlatformData::isBindPlatform()) {
        req.set_social_flatform(rules::SOCIAL_PLATFORM);
        req.set_social_flatform_id(PlatformData::getBindPlatformSocialId());
        req.set_social_photo_url(PlatformData::getPlatformPicturUrl());
    }
    return req;
}

// Closes the shown step of the tutorial, all pages and all dialogs. Without `anew`, persistent dialogs stay open.
void closeScreens(bool anew = true) {
    GuideController::closeGuide();
    anew ? CCDialogManager::clearupAll() : CCDialogManager::clearup();
    GameLayerPanel::closeAllPanel();
}

// Builds up the city, one building per frame, and then calls `done`. Meanwhile the game's timers are paused.
void showCity(std::function<void(int total)> progress, std::function<void()> done) {
    ScheduleController::pause();
    building = true;
    int call = ++latestCall;
    GameLayerPanel::setBottomClickEnable(false);
    engine::Stage::get().setVsync(false);
    auto step = [call, progress = std::move(progress)](int total, int) {
        if (call == latestCall) progress(total);
    };
    MainScene::setupBuildAsync(step, [call, done = std::move(done)] {
        if (call != latestCall) return;
        engine::Stage::get().setVsync(true);
        building = false;
        ScheduleController::resume();
        GameLayerPanel::setBottomClickEnable(true);
        GameLayerPanel::update();
        MainScene::guide();
        done();
        engine::Sheets::drop("login");  // frees the large pictures of the loading screen
    });
}

void begin(const msg::SyncDateResp& resp) {
    GameData::load(resp);
    syncTimeList(resp.time_list());
    closeScreens();
    if (!reloading) MainScene::show();
    MainScene::setupRequestNotifyAndSchedulers();
    LoadFunction::run(resp);
    RequestHelper::setReconnectEnabled(true);
    LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 5);
    LogProxy::init();
}

bool isNew(const msg::UserInfo& info) { return info.fresh_state() == rules::TUTORIAL_NOT_STARTED; }

// Whether the phone's login has led to a server that does not know the player's city and has created a new one.
bool isCityLost(const msg::SyncDateResp& resp) {
    return isNew(resp.user_info()) && AccountFile::hasCity() && !LoginRequest::hasChosen();
}

void greet() {
    RequestHelper::trace([] { return "in the city after " + std::to_string(LoadingScene::seconds()) + " s"; });
    const auto& info = UserData::info();
    if (!isNew(info)) AccountFile::setCity(true);
    // The offer must not cover a dialog, such as one about the goods of an earlier payment, or a page for which the player has
    // tapped while the city was being built up.
    bool isBusy = CCDialogManager::getDialogNum() > 0 || CCPanelManager::getPanelNum() > 0 || MainScene::isClickTile();
    if (info.claimed_reward_level() < info.max_claimed_reward_level()) openLoginReward();
    else if (!isBusy) openEventPack();
    if (std::string file = platform::takeLostFile(); !file.empty())
        commonDialog2(GetLanByKey("提示"), GetLanByKey("此设备上原来的账号无法使用,文件已另存为%s", file));
    if (!AccountFile::isKept()) commonDialog2(GetLanByKey("提示"), GetLanByKey("存储空间不足,账号无法保存在此设备上"));
}

// Requests all data of the player and passes it to `go`. Calls `failed` after any error, and neither if the server is closed.
void ask(std::function<void(const msg::SyncDateResp&)> go, std::function<void()> failed) {
    auto apply = [go = std::move(go), failed](const msg::SyncDateResp& resp) {
        if (!resp.has_user_info()) return failed();
        if (UserData::getCurrentServerStatus() != 0) return UserData::setUserInfoData(resp.user_info());
        int kingdom = resp.user_info().position().d();
        if (!engine::guard([kingdom] { VDConfigHelper::loadUserEnvScriptFile(kingdom); })) return failed();
        go(resp);
    };
    RequestHelper::sendInBackground(msg::REQUEST_SYNC_ID, request(),
                                    {.onData = apply, .onError = LoginRequest::errorHandler(std::move(failed))});
}

}  // namespace

bool isInCity() { return CCSceneManager::getIsMainScene() && !reloading && !building; }

void loadGameData() {
    ask(
        [](const msg::SyncDateResp& resp) {
            if (isCityLost(resp)) return LoginRequest::stranded();
            begin(resp);
            showCity([](int) {}, greet);
        },
        [] { LoginRequest::failed(); });
}

void reloadGameData() {
    if (!CCSceneManager::getIsMainScene()) GameLayerPanel::switchToMainScene(true);
    reloading = true;
    ++latestCall;
    closeScreens();
    MainScene::destoryBuilds();
    State::unload();
    ScheduleController::pause();
    ReloadingPanel::show();
    auto failed = [] { ReloadingPanel::offerRetry(reloadGameData); };
    LoginRequest::syncGameTime(
        [failed] {
            ReloadingPanel::onload(.1f);
            ask(
                [](const msg::SyncDateResp& resp) {
                    begin(resp);
                    ReloadingPanel::onload(.1f);
                    showCity([](int total) { ReloadingPanel::onload(.7f / float(total)); },
                             [] {
                                 reloading = false;
                                 ReloadingPanel::onComplete();
                             });
                },
                failed);
        },
        failed);
}

void leaveGame() {
    ++latestCall;
    reloading = building = false;
    LoginRequest::leave();
    RequestHelper::setReconnectEnabled(false);
    RequestHelper::cleanup();
    platform::SocketClient::get().disconnect();
    ChatHelper::stop();
    closeScreens();
    GameMapScene::close();
    RewardTipDialog::clear();
    BroadcastHelper::clear();
    engine::Stage::get().setVsync(true);
    ScheduleController::resume();
    State::unload();
}

void syncGameData() {
    if (reloading) return reloadGameData();  // the data is incomplete: there is nothing to update yet
    auto update = [](const msg::SyncDateResp& resp) {
        // True if the city has moved to another kingdom, but the answer that said so was lost.
        bool moved = resp.user_info().position().d() != UserData::getUserPosition().d();
        if (!resp.has_user_info() || moved) return reloadGameData();
        closeScreens(false);
        GameData::resync(resp);
        syncTimeList(resp.time_list());
        MainScene::reloadBuilds();
        MainScene::guide();
        LoadFunction::run(resp, true);
    };
    // After most errors, loads everything again: if that fails, too, the player can retry.
    auto refused = [](int result) {
        if (result != RequestHelper::noConnection && result != rules::loginRefused) reloadGameData();
    };
    RequestHelper::sendRequest(msg::REQUEST_SYNC_ID, request(), {.onData = update, .onError = atAnyTime(refused)},
                               RequestHelper::RECONNECTING);
}
