/*
 * Brings the client up in a fixed order and ties its parts together. `start` finds the assets,
 * opens the stored files and the window, registers the work of each frame and the push handlers,
 * starts the screens and fills the hooks; only then does `begin` head for the login, or use the
 * account given in the options. From then on, the frame callbacks deliver answers, downloads and
 * timers. The hooks let code elsewhere reload the data, return to the login or change the server
 * without knowing these functions.
 */
#include "game/Vosk.h"

#include <SDL_misc.h>

#include <nlohmann/json.hpp>

#include "engine/EditBox.h"
#include "engine/Files.h"
#include "engine/Font.h"
#include "engine/Guard.h"
#include "engine/Layout.h"
#include "engine/Texture.h"
#include "game/Buildings/StrongHoldUpgradePanel.h"
#include "game/ClientLog/LogProxy.h"
#include "game/CommonItem/SpeedUpPanel.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/Start.h"
#include "game/Data/AccountFile.h"
#include "game/Data/Draft.h"
#include "game/Data/Hooks.h"
#include "game/Data/ServerInfoData.h"
#include "game/Data/UserDevice.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/GameLayer/TimeList.h"
#include "game/Loading/Application/VDAppDelegate.h"
#include "game/Loading/LoadGameData.h"
#include "game/Loading/LoadingPanel.h"
#include "game/Loading/LoadingScene.h"
#include "game/Loading/LoginRequest.h"
#include "game/Loading/ServerChooser.h"
#include "game/Loading/StartUp.h"
#include "game/Request/RequestHelper.h"
#include "game/Request/RequestIP.h"
#include "game/Request/RequestNotifyManager.h"
#include "game/Setting/SettingPanel.h"
#include "platform/AssetManager.h"
#include "platform/Audio.h"
#include "platform/Connection.h"
#include "platform/GameUtil.h"
#include "platform/Http.h"
#include "platform/KeyValueStore.h"
#include "platform/Phone.h"
#include "platform/SafeFile.h"
#include "platform/Secrets.h"
#include "platform/SocketClient.h"
#include "platform/Telemetry.h"
#include "rules/Kingdoms.h"

namespace {

namespace Phone = platform::Phone;

// Fonts for what players write to each other. Each is opened when a character needs it.
constexpr const char* scripts[] = {
    "SansThai",     "SansHebrew",   "SansDevanagari", "SansGeorgian",  "SansArmenian",  "SansBengali",  "SansTamil",
    "SansTelugu",   "SansGujarati", "SansKannada",    "SansMalayalam", "SansGurmukhi",  "SansOriya",    "SansSinhala",
    "SansMyanmar",  "SansKhmer",    "SansLao",        "SansEthiopic",  "SerifTibetan",  "SansThaana",   "SansSymbols",
    "SansSymbols2", "SansMath",     "SansSyriac",     "SansNKo",       "SansMongolian", "SansTifinagh", "SansCherokee",
};

// Texture cache budget in bytes.
constexpr size_t TEXTURES = 128'000'000;

void useFonts(const std::string& language) {
    // The font files come from fixed system folders, not from the game's assets.
    const std::string cjk = "/usr/share/fonts/opentype/noto/NotoSansCJK-", noto = "/usr/share/fonts/truetype/noto/Noto";
    int face = 0;  // the index in the font file; only the Chinese ones have wide quotation marks
    if (language == "Chn") face = 2;
    if (language == "Cht") face = 3;
    auto faces = [&](const std::string& weight) {
        std::vector<engine::Font::Face> all{{cjk + weight + ".ttc", face},
                                            {noto + "Sans-" + weight + ".ttf"},
                                            {noto + "SansArabic-" + weight + ".ttf"},
                                            {noto + "ColorEmoji.ttf"}};
        // These scripts use their Regular file in the bold list too, so the two lists differ only
        // in the CJK, Sans and Arabic fonts.
        for (const char* script : scripts) all.push_back({noto + script + "-Regular.ttf"});
        return all;
    };
    engine::Font::use(faces("Regular"), faces("Bold"));
}

void handOverErrors() {
    engine::onErrors([](const std::string& error) {
        // On a desktop, errors are not passed to the telemetry.
        if (Phone::kind() != Phone::desktop) platform::Telemetry::onScriptException("SCRIPT ERROR: " + error);
    });
}

// Shows a dialog for the phone's software, such as whether to quit the game, unless it is already open.
void showPhoneDialog(const Phone::Dialog& dialog) {
    // Remembers the layer and the message of the latest dialog. The weak reference matches no
    // screen once the dialog has closed, so the same message can then be shown again; a different
    // message opens a dialog even while the first is open.
    static std::pair<engine::Weak<engine::Node>, std::string> last;
    for (Screen* screen : Screen::all())
        if (&screen->layer() == last.first.get() && dialog.message == last.second) return;
    auto confirmed = atAnyTime([act = dialog.confirmed] {
        if (act) act();
    });
    // Without a cancel text, the other kind of dialog is used, and `dialog.ok` is not passed to
    // it.
    if (dialog.cancel.empty()) commonDialog2(dialog.title, dialog.message, confirmed);
    else commonDialog(dialog.title, dialog.message, confirmed, {}, {dialog.ok, dialog.cancel});
    // Takes the topmost screen as the dialog, so nothing else may be opened between the calls
    // above and this line.
    if (!Screen::all().empty()) last = {engine::Weak<engine::Node>(&Screen::all().back()->layer()), dialog.message};
}

// Returns false, without touching the connection, if the server list has no entry for the user's
// kingdom.
bool connectToServerOf(int64_t userId) {
    const auto* server = ServerInfoData::getNationInfo(rules::getServerIdByUserId(userId));
    if (server) RequestHelper::redirect(server->ip, VDConfigHelper::loginPort());
    return server;
}

// Connects to the kingdom to which the city has moved, where the player has a new id. If the kingdom is missing in the server
// list, loads that again first.
void changeServer(int64_t userId) {
    // The old id is read before the redirect starts loading the new city. The new id is then
    // written to the account file first, so it is kept even if the connection fails.
    lastMove = {UserData::getUserId(), userId};
    AccountFile::write({{"userId", userId}});
    if (connectToServerOf(userId)) return;
    // The list is loaded again only once: if the kingdom is still missing, the game ends with a
    // message instead of asking again.
    LoginRequest::getServerList([userId] {
        if (!connectToServerOf(userId)) RequestHelper::endGame(GetLanByKey("加载游戏失败,请重新登录游戏"));
    });
}

void fillHooks() {
    Phone::setWindow({showPhoneDialog, Vosk::toLogin, [] { engine::Stage::get().quit(); },
                      [](const std::string& address) { SDL_OpenURL(address.c_str()); }});
    RequestHelper::syncGameData = syncGameData;
    RequestHelper::reloadGameData = reloadGameData;
    RequestHelper::isPhone = [] { return Phone::kind() != Phone::desktop; };
    RequestHelper::relogin = UserData::leaveGame;  // on phones, ends the app: opening it again logs in
    // Unlike `Vosk::toLogin`, this shows the loading scene with `asksWho`, since the player wants
    // another account or server.
    SettingPanel::toLogin = [] {
        LoadingScene::show(LoadingScene::asksWho);
        leaveGame();
    };
    Hooks::changeServer = changeServer;
    VDAppDelegate::start();
}

// Minimizing and restoring the window stand for leaving a phone's app and returning.
bool onWindowEvent(const SDL_Event& event) {
    bool back = event.type == SDL_KEYDOWN && (event.key.keysym.sym == SDLK_AC_BACK || event.key.keysym.sym == SDLK_ESCAPE);
    // While the player types, the key only ends the editing.
    if (back && !event.key.repeat && !engine::EditBox::active()) Phone::tell("onBack");
    if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_MINIMIZED) Phone::tell("enterBackground");
    if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_RESTORED) Phone::tell("enterForeground");
    return false;
}

// Without a user id, the splash scene leads on to the login. With one, the account from the
// options replaces the stored values, and the server id is worked out from the user id.
void begin(const Vosk::Options& options) {
    platform::Connection::beginAt(VDConfigHelper::loginIp());
    LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 1);
    if (!options.userId) return LoginSplashScene::show();
    AccountFile::write(
        {{"userId", options.userId}, {"gameToken", options.gameToken}, {"serverId", rules::getServerIdByUserId(options.userId)}});
    // Set before the request starts, so that it is in place by the time it is needed.
    LoginRequest::ready = loadGameData;
    LoginRequest::getServerList();
}

}  // namespace

void Vosk::findAssets(const std::string& project) {
    engine::Files::addFolder(project + "/assets");
    engine::Files::addFolder(project + "/build/assets");
    rules::setTableFolder(project + "/assets");
    // The lambda looks a text up when a layout asks for it. `start` can therefore call this before
    // the language is chosen.
    engine::Layout::translateWith([](const std::string& key) { return GetLanByKey(key); });
}

bool Vosk::setLanguage(const std::string& language) {
    bool known = CCTranslater::load(language);
    // The fonts follow the language that the translator reports after loading, which need not be
    // the requested one.
    useFonts(CCTranslater::language());
    return known;
}

void Vosk::openDevice(const Vosk::Options& options) {
    // Without a data folder, none of the stores below is opened.
    if (options.data.empty()) return;
    platform::KeyValueStore::open(options.data + "/settings.json");
    platform::Secrets::open(options.data, options.keyring);
    platform::GameUtil::openConfigFile(options.data);
    platform::Telemetry::open(options.data + "/log");
    const auto& channel = VDConfigHelper::channel();
    // Joins three numbers with dots: 3, 1 and 42 give "3.1.42". The updates folder is opened for
    // exactly this version.
    std::string version = std::to_string(channel.majorVersion) + "." + std::to_string(channel.majorVersion_1) + "." +
                          std::to_string(channel.sourceVersion1);
    platform::AssetManager::open(options.data + "/updates", version);
}

bool Vosk::start(const Options& options) {
    if (options.port) VDConfigHelper::useLocalServer(options.port);
    findAssets(options.assets);
    // The rule tables come from the asset folder, so an empty one shows that they could not be
    // read. This ends the start before any file or window is opened.
    if (!rules::vdDevConfig.size()) return false;
    openDevice(options);
    StartUp::open(options.language);
    handOverErrors();

    auto& stage = engine::Stage::get();
    if (!stage.openWindow(options.window)) return false;
    // Answers and pushes are handed out from the frame loop, so their handlers run between frames
    // and may change nodes directly. Each frame delivers the socket first, then HTTP, then the
    // timers.
    stage.everyFrame([](float seconds) { platform::SocketClient::get().deliver(seconds); });
    stage.everyFrame([](float) { platform::Http::deliver(); });
    stage.everyFrame([](float seconds) { ScheduleController::update(seconds); });
    // Only a configuration value of 1 keeps the textures within the budget; otherwise nothing here
    // trims them.
    if (VDConfigHelper::getConfig().autoReleaseMemory == 1) stage.everyFrame([](float) { engine::Sheets::keepWithin(TEXTURES); });
    stage.everyEvent(onWindowEvent);

    // Comes before `begin`, so that the handlers are in place when the first push arrives.
    RequestNotifyManager::registerRequestNotify();
    // A hidden window plays no sound.
    if (options.window.visible) platform::Audio::open();
    engine::Button::everyClick([](engine::Button&) { AudioProxy::playCommonButtonEffect(); });
    UIViewLayer::start();
    GameLayerPanel::start();
    LoadingPanel::start();
    StrongHoldUpgradePanel::start();
    TimeList::openSpeedUp = SpeedUpPanel::open;
    // The hooks must be filled before `begin`, because a failed connection may already call them.
    fillHooks();
    Start::all();
    if (options.host.empty()) {
        // Without a host, a developer picks the server first. The options are copied, since the
        // choice may come after `start` has returned and the caller's object is gone.
        ServerChooser::start([options] {
            VDConfigHelper::develop();
            begin(options);
        });
    } else {
        begin(options);
    }
    return true;
}

// Puts the loading scene up before the game is left, the same order as in the settings hook.
void Vosk::toLogin() {
    LoadingScene::show();
    leaveGame();
}

// Disconnects, and tries again to write files that are still waiting. The window closes with the process.
void Vosk::stop() {
    platform::SocketClient::get().disconnect();
    platform::writeWaiting();
}
