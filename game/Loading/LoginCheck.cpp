/*
 * Runs the start as a chain of callbacks: server status, version, an update if needed, then the
 * loading steps, spread over frames. A callback starts the next step or calls `stop`, whose retry
 * button begins again at `start`. The login begins during or after the loading and reports through
 * `LoginRequest::ready`. `goOn` is called from both sides and loads the game data once both flags
 * are set. `loadingPercentage` grows along the chain and is passed to the panel.
 */
#include "game/Loading/LoginCheck.h"

#include <SDL_timer.h>

#include "engine/Stage.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserDevice.h"
#include "game/Loading/LoadGameData.h"
#include "game/Loading/LoginBasePanel.h"
#include "game/Loading/LoginRequest.h"
#include "game/Loading/ServerStatus.h"
#include "game/Loading/StartUp.h"
#include "platform/Phone.h"

namespace {

using platform::AssetManager;
// From `start` to `onVersion`, the checks bring `loadingPercentage` to 0.05, 0.10, 0.15 and 0.20,
// so an update fills the bar from 0.20 to 0.50.
constexpr float CHECK = .05f, UPDATED = .5f;  // fractions of the progress bar: for each check; at the end of an update

AssetManager::Places places() {
    const auto& channel = VDConfigHelper::channel();
    return {VDConfigHelper::address(channel.updatePath), VDConfigHelper::address(channel.version),
            VDConfigHelper::address(channel.storeSite), VDConfigHelper::address(channel.serverStatus) + "serverStatus"};
}

std::string percent(const std::string& what, float fraction) {
    // Cuts to whole percents: 0.357 becomes 0.35. The added 0.01 keeps a value that rounding has
    // left just below 0.35 from showing as 34.
    return what + " " + DecimalToPercent(int(fraction * 100 + .01f) / 100.);
}

}  // namespace

LoginCheck::LoginCheck(LoginBasePanel& panel) : panel(panel), assets(places()) {
    AudioProxy::playMusic(AudioConfig::loadingMusic);
    // Comes after the login, the server list, the connection and the time, perhaps while resources
    // are still loading; `goOn` then waits for them.
    LoginRequest::ready = panel.whileShown([this] {
        syncGameTimeSuccess = true;
        goOn();
    });
}

void LoginCheck::start() {
    loadingPercentage = CHECK;
    panel.onStart(loadingPercentage);
    loadingPercentage += CHECK;
    assets.getServerStatus(panel.whileShown([this](bool reached, const std::string& body) { onServerStatus(reached, body); }));
}

void LoginCheck::stop() {
    panel.offerRetry([this] { start(); });
}

void LoginCheck::onServerStatus(bool reached, const std::string& body) {
    auto [closed, message] = readServerStatus(body);
    loadingPercentage += CHECK;
    panel.onCheckServerStatus(reached, closed, loadingPercentage, message);
    if (reached && closed < 2) LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 2, closed);
    if (!reached || closed) return stop();
    assets.getVersion(panel.whileShown([this](bool reached, const std::string& version) { onVersion(reached, version); }));
}

LoginCheck::Kind LoginCheck::checkStrongUpdate(const std::string& version, const std::string& installed) {
    // An increase in the first two numbers, such as from 3.12 to 3.13, needs a new version from the store.
    auto line = [](const std::string& it) { return it.substr(0, it.find('.', it.find('.') + 1)); };
    // For 3.13.0 against 3.12.9, this compares 3.13 with 3.12. For 3.12.5 against 3.12.4, both are
    // 3.12, and the next line finds a hot update. This test comes first, since a store version is
    // also greater as a whole.
    if (AssetManager::compare(line(version), line(installed)) > 0) return STORE_UPDATE;
    return AssetManager::compare(version, installed) > 0 ? HOT_UPDATE : NO_UPDATE;
}

void LoginCheck::onVersion(bool reached, const std::string& text) {
    // Drops spaces and line ends after the number. If there is nothing else, `npos + 1` is 0 and
    // the text is empty.
    std::string version = text.substr(0, text.find_last_not_of(" \r\n") + 1);
    panel.onCheckStrongUpdate(reached);
    if (!reached) return stop();
    loadingPercentage += CHECK;
    Kind kind = checkStrongUpdate(version, AssetManager::version());
    if (kind == STORE_UPDATE) return askForStoreUpdate();
    panel.onCheckHotUpdate(AssetManager::version());
    if (kind == HOT_UPDATE) return update(version);
    LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 3, 1);
    preForLoad();
}

void LoginCheck::askForStoreUpdate() {
    assets.getUpdateUrl(panel.whileShown([this](bool reached, const std::string& url) {
        // Called in both cases: the start does not go on from here, so the player needs the button
        // after visiting the store or declining.
        stop();
        if (!reached) return panel.onCheckStrongUpdate(false);
        bool android = platform::Phone::kind() == platform::Phone::android;
        platform::Phone::call(android ? UserData::changePackageName("Vosk") + ".setStrongUpdateDialog" : "setStrongUpdateDialog",
                              {{"title", GetLanByKey("提示")},
                               {"message", GetLanByKey("是否更新游戏?")},
                               {"okButtonName", GetLanByKey("确定")},
                               {"cancelButtonName", GetLanByKey("取消")},
                               {"updateUrl", url}});
    }));
}

// Updates the game. If there is no valid update, the game starts with its present files.
void LoginCheck::update(const std::string& version) {
    float base = loadingPercentage;
    auto progress = panel.whileShown([this, base](double share) {
        // With a base of 0.20, a share of 50 gives 0.35. `max` keeps the bar from moving back if
        // the base is above `UPDATED`.
        loadingPercentage = base + float(share / 100) * std::max(0.f, UPDATED - base);
        panel.onProgress(loadingPercentage, percent(GetLoginValueBySystem("更新中"), loadingPercentage));
    });
    progress(0);
    assets.update(version, progress, panel.whileShown([this](AssetManager::Outcome outcome) {
        if (outcome == AssetManager::BROKEN_OFF || outcome == AssetManager::NO_ROOM) {
            const char* why =
                outcome == AssetManager::NO_ROOM ? "存储空间不足,无法更新,请清理后重试" : "更新失败，请退出游戏重新更新";
            panel.onProgress(loadingPercentage, GetLanByKey(why));
            return stop();
        }
        bool applied = outcome == AssetManager::APPLIED;
        LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 3, applied ? 0 : 1);
        if (applied) StartUp::reloadScriptFiles();
        panel.onCheckHotUpdate(AssetManager::version());
        preForLoad();
    }));
}

void LoginCheck::preForLoad() {
    steps = StartUp::scriptFiles();
    scripts = steps.size();
    for (auto& step : StartUp::resources()) steps.push_back(std::move(step));
    done = 0;
    finishLoadResource = false;
    // One more than the steps, since the last call of `loadNext` runs none and only finishes: from
    // 0.20, 79 steps move the bar by 0.80 / 80 = 0.01 each.
    loadingPace = (1 - loadingPercentage) / float(steps.size() + 1);
    engine::Stage::get().setVsync(false);
    timers.every(0, [this] { loadSome(); });
}

// Runs loading steps for up to 12 ms a frame; a large picture may take longer.
void LoginCheck::loadSome() {
    constexpr Uint64 frame = 12;
    for (Uint64 begun = SDL_GetTicks64(); !finishLoadResource && SDL_GetTicks64() - begun < frame;) loadNext();
}

void LoginCheck::loadNext() {
    if (done < steps.size()) steps[done]();
    // True in one call, when all script steps have run, and the first resource step too, if there
    // is one.
    if (done == scripts && panel.logsInWhileLoading()) panel.registerLoginDialog();
    loadingPercentage += loadingPace;
    panel.onProgress(loadingPercentage, percent(GetLanByKey(done < scripts ? "加载中" : "加载资源"), loadingPercentage));
    if (done++ < steps.size()) return;
    timers.clear();
    engine::Stage::get().setVsync(true);
    finishLoadResource = true;
    panel.onSyncGameData(true);
    if (!panel.logsInWhileLoading()) panel.registerLoginDialog();
    // The login may have been complete before the loading; then `ready` does not come again.
    goOn();
}

// Loads the game data when both the login and the loading are complete.
void LoginCheck::goOn() {
    if (!finishLoadResource || !syncGameTimeSuccess) return;
    syncGameTimeSuccess = false;  // after a failure, waits for a new login
    loadGameData();
}
