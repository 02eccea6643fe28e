/*
 * Keeps the known marches in one map and applies changes from the first sync, the server's pushes,
 * the map's data and the player's requests. New and changed records pass through
 * createTroopWithMarchInfo, and endings through remove, so that depart() and arrive() are called
 * in one place each. A timer ends marches whose time has run out. The way out and the way home may
 * share a key, so code that means to end the way out calls endWayOut. The find functions return
 * pointers into the map, valid until that march is removed.
 */
#include "game/March/MarchTroopManager.h"

#include <algorithm>
#include <map>
#include <set>

#include "game/Buffer/ShopBuffHelper.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/Map/GameMapScene.h"
#include "game/Map/GameTmxMap.h"
#include "game/Request/Notify/ReinforceTip.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/map.pb.h"
#include "proto/requests/March.h"
#include "proto/sync.pb.h"
#include "rules/Headquarters.h"
#include "rules/Marches.h"
#include "rules/Results.h"

using namespace rules;

namespace MarchTroopManager {

namespace {

constexpr double EXPIRY_INTERVAL = .5;
// Duration given to the fight that a battle report creates. Nothing else needs to end the fight:
// the expiry timer finds it once this time has passed.
constexpr int64_t FIGHT_SECONDS = 3;

struct Marches {
    std::map<MarchKey, MarchTroop> all;
    std::set<MarchKey> recalled;  // marches whose recall is not answered yet
    Pushes pushes;
    Timers timers;
};
Synced<Marches> marches;

// A fight created from a battle report carries the attacker's id, so isMine() alone would count
// the player's own fight as one more march.
bool isMyMarch(const MarchTroop& march) { return march.isMine() && !isAttacking(march.marchType()); }
bool isAtHeadquarters(const MarchTroop& march) { return getIsKingDom(march.getDest().x(), march.getDest().y()); }

// Returns a march of the player that `which` accepts, or nullptr. Marches on their way home do not count.
template <class Which>
MarchTroop* myTroop(Which which) {
    for (MarchTroop* march : MyTroops())
        if (!march->isBack() && which(*march)) return march;
    return nullptr;
}

// Takes the march out of the map before calling arrive(), so a lookup made from there no longer
// finds it. produce() comes earlier, while the march is still listed. An unknown key has no
// effect.
void remove(const MarchKey& key) {
    if (const MarchTroop* march = getTroopByKey(key); march && march->isMine()) BuildingResDataHelper::produce();
    auto ended = marches->all.extract(key);
    if (!ended) return;
    const MarchTroop& march = ended.mapped();
    march.arrive();
}

// Removes a march unless it is on its way home already. Pushes come in any order, and both ways may have the same id.
void endWayOut(const MarchKey& key) {
    const MarchTroop* march = getTroopByKey(key);
    if (march && !march->isBack()) remove(key);
}

// Returns copies of the keys rather than working on the marches directly, so that callers can
// remove marches while they go through the result. Erasing inside a loop over the map would
// invalidate its iterator.
template <class Which>
std::vector<MarchKey> keysOf(Which which) {
    std::vector<MarchKey> keys;
    for (const auto& [key, march] : marches->all)
        if (which(march)) keys.push_back(key);
    return keys;
}

// Ends a march whose time has run out. The tip about an arrived reinforcement must come before
// remove(), because it reads the target's name from the march.
void finished(const MarchKey& key) {
    const MarchTroop* march = getTroopByKey(key);
    if (march && march->isMine() && march->marchType() == MARCH_REINFORCE && !march->isBack())
        ReinforceTip::selfReinforceMemArrived(march->info().target_player_info().name(), isAtHeadquarters(*march));
    remove(key);
    Pushes::bumpRevision();
}

// Whether the time of a march is over. A waiting rally stays until the server sends it off.
bool isOver(const MarchTroop& march) { return !march.isValid() && !march.isEncampRally(); }

// Plays the sound of a new march and logs it. Waiting, returning and scouting marches get the
// sound but no log entry. A march without a remaining time is logged with the default TimeLeft.
void announce(const MarchTroop& march) {
    int type = march.marchType();
    if (type == MARCH_ENCAMP_RALLY) AudioProxy::playEffect(AudioConfig::eventStart);
    else AudioProxy::playEffect(type == MARCH_RELEASE ? AudioConfig::releasePlayer : AudioConfig::march);
    if (!march.isWalking() || march.isBack() || type == MARCH_SCOUT) return;
    const msg::Point &src = march.getSrc(), &dest = march.getDest();
    LogProxy::sendLog(LogProxy::MARCH, {{"troop_march", getTroops(march.info())},
                                        {"start_coordinate_n", src.d()},
                                        {"start_coordinate_x", src.x()},
                                        {"start_coordinate_y", src.y()},
                                        {"target_coordinate_n", dest.d()},
                                        {"target_coordinate_x", dest.x()},
                                        {"target_coordinate_y", dest.y()},
                                        {"user_id_commander", march.info().troop_info().hero_id()},
                                        {"endtime_up", march.getLeftTime().value_or(TimeLeft{}).seconds}});
}

// Adds or updates a march. `restored`: it comes from a sync, which has already deducted the troops. Even a march that is over is
// added first, so that its troops and cargo are counted.
void createTroopWithMarchInfo(const msg::MarchInfo& record, bool restored = false) {
    int type = record.march_type();
    if (!isWalking(type) && !isCamp(type) && !isAttacking(type)) return;
    if (!Place(record.src()).isInArea() || !Place(record.dest()).isInArea()) return;
    // try_emplace leaves an existing entry as it is, so a known march still needs reset() to take
    // over the new record. depart() runs just once per entry, when the march is new and does not
    // come from a sync.
    auto [place, isNew] = marches->all.try_emplace(keyOf(record), record);
    MarchTroop& march = place->second;
    if (!isNew) march.reset(record);
    else if (!restored) march.depart();
    // The key is taken from the record because `march` refers to the entry that remove() destroys.
    // Returning here also keeps a march that is already over from being drawn or announced.
    if (isOver(march)) return remove(keyOf(record));
    march.start();
    if (isNew && !restored && isMyMarch(march)) announce(march);
}

// Applies a change to a known march and ignores it otherwise. A change that arrives after the end
// of the march must not add it again.
void reset(const msg::MarchInfo& record) {
    if (getTroopByKey(keyOf(record))) createTroopWithMarchInfo(record);
}

// Removes a march that the server has ended. For a reinforcement, this means that it has turned back, not arrived.
void lose(const msg::MarchInfo& record) {
    // Example: the way home is already in the map when the push that ends the way out arrives,
    // with a duration of 600 and is_back false. endWayOut then sees a returning march and keeps
    // it, where remove would delete it.
    bool wayOut = record.duration() && !record.is_back();  // a record with only ids ends the march in any case
    wayOut ? endWayOut(keyOf(record)) : remove(keyOf(record));
}

// Returns the march type that shows the fight at the target.
int fightOf(int marchType) {
    if (marchType == MARCH_RALLY_OCCUPY) return MARCH_RALLY_ATTACKING;
    return marchType == MARCH_MONSTER_ATTACK ? MARCH_MONSTER_ATTACKING : MARCH_ATTACKING;
}

// Replaces the attacker's march by a short fight at the place of the battle. The fight has the
// same owner and march id but another type, and as the type is part of the key, it gets an entry
// of its own. The march itself is ended first, under its original type.
void createTroopWithBattleReport(const msg::BattleReportInfo& report) {
    int64_t me = UserData::getUserId();
    int type = report.march_type();
    endWayOut({report.attacker_id(), report.march_id(), type});
    msg::MarchInfo fight;
    fight.set_user_id(report.attacker_id());
    fight.set_march_id(report.march_id());
    fight.set_march_type(fightOf(type));
    fight.set_start_time(report.battle_time());
    fight.set_duration(FIGHT_SECONDS);
    fight.mutable_src()->set_d(report.d());
    fight.mutable_src()->set_x(report.x());
    fight.mutable_src()->set_y(report.y());
    createTroopWithMarchInfo(fight);
    const GameTmxMap* map = GameMapScene::getGameTmxMap(report.d());
    if (map && map->getPlayerInfo(fight.src()))
        GameMapScene::addBattleEffect(fight.src(), report.battle_time(), !report.attacker_victory());
    // The fight may be missing here, because createTroopWithMarchInfo removes a march that is
    // already over. A report of a battle at 1000, applied at 1010, is past its 3 seconds, so it
    // makes no sound.
    if (getTroopByKey(keyOf(fight)) && (report.attacker_id() == me || report.defender_id() == me))
        AudioProxy::playEffect(AudioConfig::fight);
}

using Records = msg::Rows<msg::MarchInfo>;

// Wraps a handler for one record into one for a whole push. The game layer is updated once after
// the last record, and not at all for an empty push.
auto forMine(void (*take)(const msg::MarchInfo&)) {
    return [take](const Records& records) {
        std::for_each(records.begin(), records.end(), take);
        if (!records.empty()) GameLayerPanel::update();
    };
}

// Whether to show a march from the map's data. The player's own marches come by other pushes, and would be applied twice.
bool isInSight(const msg::MarchInfo& record) {
    return GameMapScene::getGameTmxMap(record.src().d()) && record.user_id() != UserData::getUserId();
}

auto forOthers(void (*take)(const msg::MarchInfo&)) {
    return [take](const Records& records) {
        for (const auto& record : records)
            if (isInSight(record)) take(record);
    };
}

void listen(Pushes& pushes) {
    using namespace CALLBACK_TYPE;
    // The wrapper is needed because forMine and forOthers take a function with one parameter,
    // while createTroopWithMarchInfo has a second one. Its default, false, is right for pushes:
    // their troops have not been deducted yet.
    auto create = [](const msg::MarchInfo& record) { createTroopWithMarchInfo(record); };
    pushes.on(USER_MY_MARCH, forMine(create));
    pushes.on(USER_MODIFY_MARCH, forMine(reset));
    pushes.on(USER_LOSE_MARCH, forMine(lose));
    pushes.on(MATCH, forOthers(create));
    pushes.on(MODIFY_MATCH, forOthers(reset));
    pushes.on(LOSE_MATCH, forOthers(lose));
    // A march changes its colour when its owner changes sides.
    pushes.on(MODIFY_PLAYERS, [](const List<msg::PlayerInfo>& players) {
        // One player may have several marches, so all entries are compared. A record without
        // alliance info leaves the colours as they are.
        for (const auto& player : players)
            for (auto& [key, march] : marches->all)
                if (key.userId == player.player_id() && player.has_alliance_info()) march.setAlliance(player.alliance_info());
    });
    // Reports are ignored while another scene is shown. Marches then end by the lose pushes or the
    // timer.
    pushes.on(BATTLE_REPORT, [](const msg::Rows<msg::BattleReportInfo>& reports) {
        if (CCSceneManager::getIsMapScene()) std::for_each(reports.begin(), reports.end(), createTroopWithBattleReport);
    });
}

// Adds the marches of the sync before it listens to pushes, so that changes are applied to entries
// that exist. The hooks let other code read and change the troops of the player's marches without
// calling this module directly.
void init(const msg::SyncDateResp& resp) {
    Hooks::myTroops = [] {
        std::vector<std::vector<Amount>> troops;
        for (const MarchTroop* march : MyTroops()) troops.push_back(getTroops(march->info()));
        return troops;
    };
    Hooks::increaseTroopNum = [](int64_t marchId, int troopType, int64_t by) {
        if (MarchTroop* march = MyTroopByMarchId(marchId)) march->inceaseTroopNum(troopType, by);
    };
    for (const auto& record : resp.troop_info().march_info()) createTroopWithMarchInfo(record, true);
    listen(marches->pushes);
    marches->timers.every(EXPIRY_INTERVAL, [] {
        for (const MarchKey& key : keysOf(isOver)) finished(key);
    });
}

const LoadFunction loaded{LoadFunction::MARCHES, init, true};

// Removes the marches of others in the area, and the player's own fights as well, since isMyMarch
// rejects those. The player's real marches are merely stopped: their troops must still be found by
// MyTroops while the map is hidden, and start() can draw them again.
template <class Which>
void leave(Which inArea) {
    for (const MarchKey& key : keysOf([&](const MarchTroop& march) { return inArea(march) && !isMyMarch(march); })) remove(key);
    for (MarchTroop* march : MyTroops())
        if (inArea(*march)) march->stop();
}

}  // namespace

// --- finding marches

std::vector<MarchTroop*> MyTroops() {
    // The pointers lead to entries of a std::map, which stay in place when other marches are added
    // or removed. Each one is lost with its own march, so don't keep them across a request or a
    // question to the player.
    std::vector<MarchTroop*> mine;
    for (auto& [key, march] : marches->all)
        if (isMyMarch(march)) mine.push_back(&march);
    return mine;
}

// Compares the source, not the destination: a settled march stands at its source. Fights and
// walking marches at the same tile are skipped by the type check.
const MarchTroop* getTroopSettledAt(Place tile) {
    for (const auto& [key, march] : marches->all) {
        bool settled = march.marchType() == MARCH_ENCAMP_MAP || march.marchType() == MARCH_ENCAMP_RESOURCE;
        if (settled && Place(march.getSrc()) == tile) return &march;
    }
    return nullptr;
}

MarchTroop* getTroopByKey(const MarchKey& key) {
    auto found = marches->all.find(key);
    return found == marches->all.end() ? nullptr : &found->second;
}

MarchTroop* MyTroopByMarchId(int64_t marchId) {
    for (MarchTroop* march : MyTroops())
        if (march->marchId() == marchId) return march;
    return nullptr;
}

MarchTroop* MyRallyTroopByRallyUserId(int64_t leaderId) {
    return myTroop([=](auto& march) { return isOfRally(march.marchType()) && march.info().rally_user_id() == leaderId; });
}

MarchTroop* MyRallyTroopByTargetUserId(int64_t targetId) {
    return myTroop([=](auto& march) { return isOfRally(march.marchType()) && march.info().target_user_id() == targetId; });
}

MarchTroop* MyReinforceByPlayerId(int64_t playerId) {
    return myTroop([=](auto& march) { return isReinforcement(march.marchType()) && march.info().target_user_id() == playerId; });
}

MarchTroop* MyReinforceKingDom() {
    return myTroop([](auto& march) { return isReinforcement(march.marchType()) && isAtHeadquarters(march); });
}

// --- the map

void start() {
    for (auto& [key, march] : marches->all) march.start();
}

void stop() {
    leave([](const MarchTroop&) { return true; });
}

void clearnUpWithoutMyInArea(int area) {
    leave([area](const MarchTroop& march) { return march.area() == area; });
}

void showTroop(const msg::MarchInfo& record) {
    if (isInSight(record)) createTroopWithMarchInfo(record);
}

// The new king is tested first. If both ids are 7, the marches of player 7 keep the title instead
// of losing it.
void updateColorForKing(int64_t oldKingId, int64_t newKingId) {
    for (auto& [key, march] : marches->all) {
        int64_t owner = march.info().user_id();
        if (owner == newKingId) march.setKingdomTitleId(KING_TITLE);
        else if (owner == oldKingId) march.setKingdomTitleId(0);
    }
}

void updateColorForAlliance(int64_t allianceId) {
    for (auto& [key, march] : marches->all)
        if (!march.isMine() && march.info().player_info().alliance_id() == allianceId) march.redraw();
}

// --- requests

namespace {

// Whether the error means that the target has changed sides, so that the same march would be refused again.
bool hasChangedSides(const MarchTarget& target, int marchType, int result) {
    if (marchType == MARCH_RALLY) return false;  // `target` is the leader, but `result` concerns the leader's enemy
    // placeTaken means a change of sides only if the target had a holder when it was chosen. For a
    // place that was free, somebody else has simply come first, and the error goes to `refused`.
    return result == alliesChanged || (result == placeTaken && target.holder);
}

// The march type tells what the target was before. Reinforcements and resource help go to friends,
// so the target is no longer an ally; for other types it has become one. A rescue has its own
// text, whatever the type.
void tellSides(const MarchTarget& target, int marchType) {
    bool wasFriend = marchType == MARCH_REINFORCE || marchType == MARCH_RESOURCE_HELP;
    const char* text = target.rescue ? "%s现在是您的盟友,可以释放您的指挥官."
                       : wasFriend   ? "%s已不是您的盟友."
                                     : "%s现在是您的盟友.";
    const MarchTroop* camp = getTroopSettledAt(target.place);  // for a camp, `target.name` includes the alliance's tag
    commonDialog2(GetLanByKey("提示"), GetLanByKey(text, camp ? camp->info().player_info().name() : target.name));
}

}  // namespace

// Hands `send` to the target, which calls it when the march may go. The lambdas copy what they
// need, because the answer arrives after this function has returned. An error is first checked for
// a change of sides, which ends the page through `done`; others are left to `refused`, so the page
// can stay open.
void dispatchTroop(const MarchTarget& meant, const msg::DispatchTroopReq& req, std::function<void()> applyCosts,
                   ExpiringCallback<> done, std::function<bool(int)> refused) {
    auto send = [=](const MarchTarget& target) {
        auto isHandled = [=, type = req.march_type()](int result) {
            if (!hasChangedSides(target, type, result)) return refused && refused(result);
            done();
            tellSides(target, type);
            return true;
        };
        // Fills in a copy, so the captured request stays as the page made it. The target describes
        // itself last and may differ from `meant`, as confirm() passes it to `send`.
        msg::DispatchTroopReq march = req;
        march.set_user_id(UserData::getUserId());
        target.describe(march);
        bool withCommander = req.troop_info().has_hero_id();
        auto onData = [=, type = req.march_type(), fightOccupy = target.holder != 0](const msg::MarchTroopResp& resp) {
            if (withCommander) CommaderData::setHeroState(HERO_MARCH);
            // The server's answer outweighs what the client knew when sending. If the target had
            // no holder then, but the answer names target user 42, `held` is true and endsShield
            // judges the march as one against a player.
            bool held = resp.has_march_info() ? resp.march_info().target_user_id() != 0 : fightOccupy;
            if (endsShield(type, held)) ShopBuffHelper::removeShieldBuff();
            if (applyCosts) applyCosts();
            if (type != MARCH_SCOUT || !resp.has_march_info()) return;  // all other marches arrive by a push
            createTroopWithMarchInfo(resp.march_info());
            GameLayerPanel::update();
        };
        RequestHelper::sendRequest(msg::REQUEST_MATCH_ATTACK_ID, march,
                                   {.onData = onData, .onView = done, .isHandled = isHandled}, RequestHelper::HOLD_ALL);
    };
    meant.confirm(
        req.march_type(), [done] { return done.isValid(); }, send);
}

void recallTroop(const MarchKey& key) {
    const MarchTroop* march = getTroopByKey(key);
    // The insert must stay the last condition. It marks the recall as pending and fails if it is
    // pending already, so a second tap sends nothing. Placed earlier, it would also mark marches
    // that send no request, and nothing would clear that mark.
    if (!march || march->isBack() || !marches->recalled.insert(key).second) return;
    msg::RecallTroopReq req;
    req.set_march_id(key.marchId);
    // Uses endWayOut, because the push with the way home may have come before this answer and may
    // use the same key.
    auto onData = [key](const msg::MarchTroopResp&) {
        marches->recalled.erase(key);
        endWayOut(key);
    };
    // A failed recall clears the mark too. Otherwise the march could not be recalled again.
    RequestHelper::sendRequest(msg::REQUEST_MATCH_RECALL_ID, req,
                               {.onData = onData, .onError = atAnyTime([key](int) { marches->recalled.erase(key); })},
                               RequestHelper::ONLY_SPINNER);
}

void askToRecall(const MarchKey& key, std::function<void()> confirmed) {
    const MarchTroop* march = getTroopByKey(key);
    if (!march) return;
    // Checked again for the answer to the question, since the march may have ended or turned back
    // while the dialog was open. `confirmed` runs just before the recall is sent.
    auto isLeaving = [key] {
        const MarchTroop* now = getTroopByKey(key);
        return now && !now->isBack();
    };
    Expiring recall(isLeaving, [key, confirmed] {
        if (confirmed) confirmed();
        recallTroop(key);
    });
    commonDialog(GetLanByKey("提示"), GetLanByKey(isOfRally(march->marchType()) ? "确认取消集结?" : "确认召回部队?"), recall);
}

void requestSyncTroop(const MarchKey& key) {
    msg::GetMarchSummaryInfoReq req;
    req.set_march_id(key.marchId);
    auto onData = [key](const msg::GetMarchSummaryInfoResp& resp) {
        bool isMeant = keyOf(resp.march()) == key;  // the request names no owner, and ids are unique only per owner
        // The map may have dropped the area or the march while the request was under way.
        // isInSight also rejects the player's own marches, which are kept up to date by their own
        // pushes.
        if (!isMeant || !isInSight(resp.march()) || !getTroopByKey(key)) return;
        reset(resp.march());
    };
    RequestHelper::sendInBackground(msg::REQUEST_GET_MARCH_SUMMARY_INFO, req, {.onData = onData});
}

}  // namespace MarchTroopManager
