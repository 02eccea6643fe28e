#include "game/Vosk.h"

#include "engine/Files.h"
#include "engine/Font.h"
#include "engine/Layout.h"
#include "game/Buildings/StrongHoldUpgradePanel.h"
#include "game/CommonItem/SpeedUpPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/GameData.h"
#include "game/Data/UserData.h"
#include "game/Data/VIPHelper.h"
#include "game/Data/VitalityHelper.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/TimeList.h"
#include "game/Loading/LoadingPanel.h"
#include "game/Loading/ServerChooser.h"
#include "game/MainScene/MainScene.h"
#include "game/Request/RequestHelper.h"
#include "game/Request/RequestIP.h"
#include "game/Request/RequestNotifyManager.h"
#include "platform/Audio.h"
#include "platform/Clock.h"
#include "platform/Http.h"
#include "platform/KeyValueStore.h"
#include "platform/SocketClient.h"
#include "proto/sync.pb.h"
#include "rules/Table.h"

namespace {

void useFonts(const std::string& language) {
    const std::string cjk = "/usr/share/fonts/opentype/noto/NotoSansCJK-", sans = "/usr/share/fonts/truetype/noto/NotoSans";
    int face = language == "Cht" ? 3 : language == "Chn" ? 2 : 0;    // quotation marks are as wide as a character in Chinese only
    auto faces = [&](const std::string& weight) {
        return std::vector<engine::Font::Face>{{cjk + weight + ".ttc", face},
                                               {sans + "-" + weight + ".ttf"},
                                               {sans + "Arabic-" + weight + ".ttf"},
                                               {"/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf"}};
    };
    engine::Font::use(faces("Regular"), faces("Bold"));
}

int64_t userId = 0;  // who plays, also while nothing is known of him; 0 for a new player

void loadGameData() {
    msg::SyncDataReq req;
    req.set_user_id(userId);
    RequestHelper::sendRequestPurely(msg::REQUEST_SYNC_ID, req, {.onData = [](const msg::SyncDateResp& resp) {
                                         GameData::load(resp);
                                         userId = UserData::getUserId();
                                         AllianceDataHelper::init();
                                         VIPHelper::start();
                                         VitalityHelper::start();
                                         syncTimeList(resp.time_list());
                                         MainScene::show();
                                         MainScene::setupBuild();
                                         MainScene::setupRequestNotifyAndSchedulers();
                                         RequestHelper::setReconnectEnabled(true);
                                     }});
}

// The line was broken and is back.
void syncGameData() {
    msg::SyncDataReq req;
    req.set_user_id(userId);
    auto book = [](const msg::SyncDateResp& resp) {
        CCDialogManager::clearup();
        CCPanelManager::clearup();
        GameData::resync(resp);
        syncTimeList(resp.time_list());
        MainScene::reloadBuilds();
    };
    RequestHelper::sendRequest(msg::REQUEST_SYNC_ID, req, {.onData = book}, RequestHelper::LOADING_MODE3);
}

void syncGameTime(std::function<void()> done) {
    double sent = platform::Clock::now();
    RequestHelper::sendRequestPurely(msg::REQUEST_SYNC_TIME, msg::SyncTimeReq(), {.onData = [sent, done](const msg::SyncTimeResp& resp) {
                                   System::setDirrefence((sent + platform::Clock::now()) / 2 - double(resp.time()));
                                   done();
                               }});
}

void login(const std::string& host, int port) {
    RequestHelper::connect(host, port, [](bool connected) {
        if (connected) syncGameTime(loadGameData);
    });
}

}  // namespace

void Vosk::findAssets(const std::string& project) {
    engine::Files::addFolder(project + "/assets");
    engine::Files::addFolder(project + "/build/assets");
    rules::setTableFolder(project + "/assets");
    engine::Layout::translateWith([](const std::string& key) { return GetLanByKey(key); });
}

bool Vosk::speak(const std::string& language) {
    bool known = CCTranslater::load(language);
    useFonts(CCTranslater::language());
    return known;
}

bool Vosk::start(const Options& options) {
    findAssets(options.assets);
    CCTranslater::getSystemLanguage();
    speak(options.language);

    auto& stage = engine::Stage::get();
    if (!stage.openWindow(options.window)) return false;
    stage.everyFrame([](float seconds) { platform::SocketClient::get().deliver(seconds); });
    stage.everyFrame([](float) { platform::Http::deliver(); });
    stage.everyFrame([](float seconds) { ScheduleController::update(seconds); });

    RequestNotifyManager::registerRequestNotify();
    if (!options.data.empty()) platform::KeyValueStore::open(options.data + "/settings.json");
    if (options.window.visible) platform::Audio::open();
    engine::Button::everyClick([](engine::Button&) { AudioProxy::playCommonButtonEffect(); });
    UIViewLayer::start();
    GameLayerPanel::start();
    LoadingPanel::start();
    StrongHoldUpgradePanel::start();
    TimeList::openSpeedUp = SpeedUpPanel::open;
    RequestHelper::syncGameData = syncGameData;
    RequestHelper::reloadGameData = [] {
        State::unload();
        syncGameTime(loadGameData);
    };
    userId = options.userId;
    if (options.host.empty()) ServerChooser::start([port = options.port] { login(RequestIP::QUORVANE_LOGIN_IP, port); });
    else login(options.host, options.port);
    return true;
}

void Vosk::stop() { platform::SocketClient::get().disconnect(); }    // the window goes with the process
