/*
 * Keeps the captured commanders in one map, by the id of their owner, and works out their
 * countdowns. The server's list replaces the map, pushes add to it or change it, and two timers
 * drop prisoners whose time is up and mark those who have arrived. Whatever adds or removes
 * prisoners must also call updateBuff, because the buff follows the highest level in the map.
 * Requests for release and execution change the map when the answer arrives, not when they are
 * sent.
 */
#include "game/Prison/PrisonHelper.h"

#include <algorithm>

#include "game/Buffer/BufferFactory.h"
#include "game/Buffer/ShopBuffHelper.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/Start.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AltarData.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/LoadFunction.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/prison.pb.h"
#include "proto/push.pb.h"
#include "proto/requests/Prison.h"
#include "rules/Battle.h"
#include "rules/Buildings.h"

namespace {

constexpr double EXPIRY_CHECK = .5;
constexpr int64_t ESCORT_PUSH_DELAY = 3;  // seconds from the push of a capture to that of its escort, at most

Loaded<std::map<int64_t, msg::PrisonHero>> prisoners;
Loaded<Pushes> pushes;
Loaded<Timers> timers;

// Cut to whole seconds, to compare with the times in the records.
int64_t now() { return int64_t(System::getEpochTime()); }

void updateBuff() { BufferFactory::updateCatchHeroBuf(PrisonHelper::getPrisonerMaxLv()); }

// A record with a known owner replaces the old one, so there is one prisoner per player. The buff
// is updated once, after the last record.
void insert(const msg::Rows<msg::PrisonHero>& records) {
    for (const auto& record : records) (*prisoners)[record.player_id()] = record;
    updateBuff();
}

// Does nothing to the map if the prisoner is already gone, for instance because releaseDue was
// faster than the answer to a request.
void remove(int64_t playerId) {
    prisoners->erase(playerId);
    updateBuff();
}

void onListenNew(const msg::Rows<msg::PrisonHero>& caught) {
    // The test has to come before the removal, or the player would never be told that the truce
    // has ended.
    if (ShopBuffHelper::hasShieldBuff())
        RewardTipDialog::add(GetLanByKey("休战协议"), GetLanByKey("俘虏了指挥官,你的休战状态已经结束."), "commonIcon_tip_19.png");
    ShopBuffHelper::removeShieldBuff();
    insert(caught);
}

// Changes just the march and the status, so the buff needs no update. Prisoners who are not in the
// map are skipped.
void onListenChange(const msg::Rows<msg::PrisonChange>& changes) {
    for (const auto& change : changes) {
        auto found = prisoners->find(change.capture_user_id());
        if (found == prisoners->end()) continue;
        found->second.set_march_id(change.march_id());
        found->second.set_status(change.status());
    }
}

// Requests the list again after a lost battle, which may have freed prisoners.
void onListenRelease(const msg::Rows<msg::BattleResult>& battles) {
    // Relies on the order of the result values: DEFEAT and those above it count as lost. Several
    // lost battles in one push cause a single request.
    if (std::ranges::any_of(battles, [](auto& battle) { return battle.result() >= rules::DEFEAT; }))
        PrisonHelper::askForPrisoners();
}

// Removes prisoners by the clock, without waiting for the server. The buff is updated only if
// someone was removed, as this runs on a timer.
void releaseDue() {
    if (std::erase_if(*prisoners, [](auto& held) { return held.second.to_release_time() <= now(); })) updateBuff();
}

// Marks prisoners as held in the city once no march escorts them: the server sends no push for that.
void markArrived() {
    for (auto& [owner, prisoner] : *prisoners) {
        // The capture may be known before its march, so a missing march means nothing at first: a
        // prisoner taken at second 100 is left alone until second 103.
        if (prisoner.status() != rules::PRISON_GOBACK || now() < prisoner.start_time() + ESCORT_PUSH_DELAY) continue;
        const auto* march = MarchTroopManager::MyTroopByMarchId(prisoner.march_id());
        // The march is either gone or no longer of an escorting type.
        if (!march || !rules::escortsPrisoner(march->marchType())) prisoner.set_status(rules::PRISON_HOME);
    }
}

void listen(const msg::SyncDateResp&) {
    pushes->on(CALLBACK_TYPE::PRISONHERO, onListenNew);
    pushes->on(CALLBACK_TYPE::CHANGE_PRISONHERO, onListenChange);
    pushes->on(CALLBACK_TYPE::RELEASE_CITY_PRISONHERO, onListenRelease);
    timers->every(EXPIRY_CHECK, releaseDue);
    timers->every(EXPIRY_CHECK, markArrived);
}

// `start` sets up the pushes and timers, `reload` requests the list, and `hooks` offers the number
// of prisoners to code that knows only Hooks.
const LoadFunction start{LoadFunction::PRISON, listen};
const LoadFunction reload{LoadFunction::PRISON, [](const msg::SyncDateResp&) { PrisonHelper::askForPrisoners(); }, true};
const Start hooks{[] { Hooks::prisoners = [] { return int(prisoners->size()); }; }};

// Names the prisoner by owner and commander. Req must have both of these fields.
template <class Req>
Req about(const msg::PrisonHero& prisoner) {
    auto req = fromPlayer<Req>();
    req.set_dest_user_id(prisoner.player_id());
    req.set_dest_hero_id(prisoner.hero_id());
    return req;
}

}  // namespace

namespace PrisonHelper {

// The answer replaces the whole map. It has to be cleared first, since insert never removes
// anyone; an empty answer still goes through insert, which resets the buff. Pointers from
// getPrisoner do not survive this.
void askForPrisoners() {
    auto req = fromPlayer<msg::getPrisonListRequest>();
    auto apply = [](const msg::getPrisonListResponse& resp) {
        prisoners->clear();
        insert(resp.prison_hero());
    };
    RequestHelper::sendInBackground(msg::REQUEST_PRISON_GET_LIST, req, {.onData = apply});
}

const std::map<int64_t, msg::PrisonHero>& getPrisoners() { return *prisoners; }

// Null if the player has no prisoner here. Use the pointer at once: a timer, a push or an answer
// may erase the record later.
const msg::PrisonHero* getPrisoner(int64_t playerId) {
    auto found = prisoners->find(playerId);
    return found == prisoners->end() ? nullptr : &found->second;
}

int getPrisonerMaxLv() {
    int level = 0;
    for (const auto& [owner, prisoner] : *prisoners) level = std::max(level, prisoner.hero_level());
    return level;
}

std::string getTitle(const msg::PrisonHero& prisoner) {
    return getAbbr(prisoner.alliance_abbr()) + leveled(prisoner.hero_name(), prisoner.hero_level());
}

void releaseRequest(const msg::PrisonHero& prisoner, ExpiringCallback<> done) {
    // Keeps the id and not the reference, because the record may be gone when the answer arrives.
    auto apply = [owner = prisoner.player_id(), done](auto&) {
        remove(owner);
        AudioProxy::playEffect(AudioConfig::releasePlayer);
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_PRISON_RELEASE, about<msg::ReleaseHeroRequest>(prisoner), {.onData = apply});
}

void executeRequest(const msg::PrisonHero& prisoner, ExpiringCallback<> done) {
    // Copies the whole record: level and names are still needed after remove has erased the
    // original.
    auto apply = [prisoner, done](auto&) {
        remove(prisoner.player_id());
        // Only a player with a monument gains blessing time, and the amount depends on the level
        // of the executed commander.
        if (BuildingDataHelper::hasBuildById(rules::BUILDING_ID_MONUMENT))
            AltarData::increaseDuration(rules::getPrisonTime(prisoner.hero_level()).executeBuffDuration);
        RewardTip(rules::Notice::prisonerExecuted, prisoner.user_name(), prisoner.hero_name());
        AudioProxy::playEffect(AudioConfig::executePlayer);
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_COMMANDER_EXCUTE, about<msg::BeheadHeroRequest>(prisoner), {.onData = apply});
}

// --- time

rules::TimeLeft timeLeft(int64_t start, int64_t end) {
    int64_t seconds = std::max<int64_t>(0, end - now());
    return {seconds, end > start ? double(seconds) / double(end - start) : 0};
}

// Splits the stay into two spans, each with its own share. With capture at 0, execution from 60
// and release at 100, second 30 gives 30 seconds and .5 until the execution, and second 70 gives
// 30 seconds and .75 until the release. If the prisoner's city is too small, or the release comes
// no later than the execution, there is one span up to the release.
Countdown countdownOfStay(int64_t captured, int64_t toExecute, int64_t toRelease, int cityLevel) {
    if (cityLevel < rules::EXECUTION_CITY_LEVEL || toExecute >= toRelease)
        return {timeLeft(captured, toRelease), Phase::awaitsRelease};
    if (now() < toExecute) return {timeLeft(captured, toExecute), Phase::awaitsExecution};
    return {timeLeft(toExecute, toRelease), Phase::mayBeExecuted};
}

Countdown getLeftTime(const msg::PrisonHero& prisoner) {
    if (prisoner.status() == rules::PRISON_HOME)
        return countdownOfStay(prisoner.start_time(), prisoner.to_execute_time(), prisoner.to_release_time(),
                               prisoner.city_level());
    // Held by troops on the map: the time runs to the release, and the phase keeps its default,
    // `away`.
    if (prisoner.status() != rules::PRISON_GOBACK) return {timeLeft(prisoner.start_time(), prisoner.to_release_time())};
    const auto* march = MarchTroopManager::MyTroopByMarchId(prisoner.march_id());
    // On the way, the march decides the time. Without a march, or if it has no time, the countdown
    // is zero until markArrived changes the status.
    return {march ? march->getLeftTime().value_or(rules::TimeLeft()) : rules::TimeLeft()};
}

// awaitsRelease and mayBeExecuted share the caption for the release, because both count down to
// it.
std::string getCaption(Phase phase) {
    if (phase == Phase::away) return GetLanByKey("押解回城途中:");
    return phase == Phase::awaitsExecution ? GetLanByKey("处决倒计时:") : GetLanByKey("释放倒计时:");
}

}  // namespace PrisonHelper
