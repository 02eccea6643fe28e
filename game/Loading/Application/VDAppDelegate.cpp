/*
 * Reacts to the app's moves between background and foreground. Leaving notes the time and starts a
 * delayed disconnect. Returning runs the registered functions, cancels the disconnect and, after a
 * short wait, lets checkReturn choose between updating the map and connecting again. The handlers
 * share the state below.
 */
#include "game/Loading/Application/VDAppDelegate.h"

#include <utility>
#include <vector>

#include "engine/EditBox.h"
#include "game/Configure/VDConfigHelper.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/SetHelper.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/ServerInfoData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "game/Loading/LoginPanel.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "platform/ChannelKitProxy.h"
#include "platform/Phone.h"
#include "proto/common.pb.h"
#include "rules/Constants.h"

namespace Phone = platform::Phone;

namespace VDAppDelegate {

namespace {

// Lets start ignore a repeated event, so a second enterBackground in a row cannot overwrite
// `leftAt`.
bool foreground = true;
double leftAt = 0;
// Separate ids, so that cancelling the check of the return leaves the sound timer alone.
ScheduleController::Id returnCheck = 0, soundCheck = 0;
// Functions run in the order of registration; one registered again under its name moves to the
// end.
Loaded<std::vector<std::pair<std::string, std::function<void()>>>> functions;

// Calls `action` after `seconds`, even while the game's timers are paused. Replaces the pending call with this `id`.
void later(ScheduleController::Id& id, double seconds, std::function<void()> action) {
    ScheduleController::unschedule(id);
    id = ScheduleController::schedule(
        0, seconds, 1, [action = std::move(action)](double, double, int) { action(); }, true);
}

void enterBackground() {
    foreground = false;
    SetHelper::planeEffects(false);
    leftAt = System::getEpochTime();
    // Drops a check left from a return just before, which would otherwise run in the background.
    ScheduleController::unschedule(returnCheck);
    RequestHelper::disconnect(rules::constant(rules::Constant::pauseReloadWaitTime));
}

void checkReturn() {
    if (RequestHelper::hasEnded()) return;
    // Uses the same limit as the delayed disconnect. With a limit of 60, an absence of 59 updates
    // the map and one of 60 connects again.
    if (System::getEpochTime() - leftAt < rules::constant(rules::Constant::pauseReloadWaitTime)) return reloadMap();
    // Without an entry for the player's kingdom there is no address, and nothing happens.
    if (const auto* server = ServerInfoData::getNationInfo(UserData::getUserPosition().d()))
        RequestHelper::redirect(server->ip, VDConfigHelper::loginPort());
}

void enterForeground() {
    // The list is emptied before the calls, so a function can register itself again for the next
    // return without disturbing this loop.
    for (auto& [name, function] : std::exchange(*functions, {})) function();
    foreground = true;
    AudioProxy::setIsDelayAudio(true);
    // Leaving and returning within the 2 seconds starts the wait anew.
    later(soundCheck, 2, [] { AudioProxy::setIsDelayAudio(false); });
    closeAndroidKeyboard();
    // Restores the player's setting, as the effects were switched off on leaving whatever it was.
    SetHelper::planeEffects(SetHelper::isEffectOn());
    RequestHelper::cancelDelayDisconnect();
    later(returnCheck, .375, checkReturn);
}

// Prefers the channel's own exit dialog; otherwise the phone is asked to show one with the
// translated texts.
void onBack() {
    if (platform::ChannelKitProxy::channelHasExitDialog()) platform::ChannelKitProxy::exit();
    else
        Phone::call(UserData::changePackageName("Vosk") + ".isExitGame", {{"title", GetLanByKey("提示")},
                                                                          {"message", GetLanByKey("确认退出游戏么?")},
                                                                          {"okButtonName", GetLanByKey("确定")},
                                                                          {"cancelButtonName", GetLanByKey("取消")}});
}

}  // namespace

void start() {
    // Static, so the subscription outlives this call.
    static Pushes pushes;
    pushes.on(CALLBACK_TYPE::ALLI_KICKED, closeAndroidKeyboard);
    Phone::onEvent([](const std::string& event) {
        if (event == "enterBackground" && foreground) enterBackground();
        if (event == "enterForeground" && !foreground) enterForeground();
        // The events below are handled on Android only.
        if (Phone::kind() != Phone::android) return;
        if (event == "onBack") onBack();
        if (event == "JavaCallScriptExitGame") UserData::JavaCallScriptExitGame();
        if (event == "JavaCallScriptRelogin") PhoneLogin::JavaCallScriptRelogin();
    });
}

bool getIsForeground() { return foreground; }

void registerFunc(const std::string& name, std::function<void()> function) {
    unregisterFunc(name);
    functions->emplace_back(name, std::move(function));
}
void unregisterFunc(const std::string& name) {
    std::erase_if(*functions, [&](auto& entry) { return entry.first == name; });
}

// Does nothing on other systems, so callers need not check. Editing ends in the game's box first,
// then the phone is told to close its keyboards.
void closeAndroidKeyboard() {
    if (Phone::kind() != Phone::android) return;
    if (auto* box = engine::EditBox::active()) box->end();
    Phone::call(UserData::changePackageName("Vosk") + ".closeAllKeyboard", {});
}

}  // namespace VDAppDelegate
