/*
 * Reads and saves named switches, and passes changes of some of them on to the music or to a hook.
 * A value is stored and flushed before it is applied, so handlers that ask `get` see the new one.
 */
#include "game/Core/SetHelper.h"

#include <algorithm>

#include "game/Core/AudioProxy.h"
#include "game/Core/CCSceneManager.h"
#include "platform/KeyValueStore.h"
#include "rules/AudioConfig.h"

namespace {

namespace KeyValueStore = platform::KeyValueStore;

// Keys missing here, such as "setPayTip", count as off until the player changes them.
constexpr std::string_view onAtFirst[] = {"setMusic", "setEffect", "setMission",  "setNoCommonder",
                                          "settime",  "setcombat", "setalliance", "setgame"};

// Turning the music on in a scene that is neither the main scene nor the map starts nothing.
void applyMusic(bool on) {
    if (!on) AudioProxy::stopMusic();
    else if (CCSceneManager::getIsMainScene()) AudioProxy::playMusic(rules::AudioConfig::cityMusic);
    else if (CCSceneManager::getIsMapScene()) AudioProxy::playMusic(rules::AudioConfig::worldMusic);
}

}  // namespace

bool SetHelper::get(std::string_view key) {
    return KeyValueStore::getBool(key, std::find(std::begin(onAtFirst), std::end(onAtFirst), key) != std::end(onAtFirst));
}

void SetHelper::set(std::string_view key, bool value) {
    KeyValueStore::set(key, value);
    KeyValueStore::flush();
    if (key == "setMusic") applyMusic(value);
    if (key == "setEffect") planeEffects(value);
    if (key == "setMission") updateRecommendQuest();
}

bool SetHelper::isMusicOn() { return get("setMusic"); }
bool SetHelper::isEffectOn() { return get("setEffect"); }
bool SetHelper::isRecommendedaskOn() { return get("setMission"); }
bool SetHelper::isNoCommonderOn() { return get("setNoCommonder"); }
bool SetHelper::isPayTipOn() { return get("setPayTip"); }
// The saved switch means the opposite: it is off at first, so this returns true until "setMapHUD"
// is set.
bool SetHelper::isMapHUDOn() { return !get("setMapHUD"); }

void SetHelper::setFacebookShow(bool yes) {
    set("setfacebook", yes);
    set("setgame", !yes);
}

double SetHelper::getRecruitTime() { return KeyValueStore::getReal("lastRecruitTime"); }
void SetHelper::setRecruitTime(double epoch) {
    KeyValueStore::set("lastRecruitTime", epoch);
    KeyValueStore::flush();
}
