// All marches that the client knows: the player's own, wherever they are, and those of others in the areas that the map shows.
// Applies the server's pushes, and removes marches whose time is over.
//
// A march may end at any moment: keep only its key, and look it up when it is needed.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/Core/Expiring.h"
#include "game/March/MarchTarget.h"
#include "game/March/MarchTroop.h"

namespace msg {
class DispatchTroopReq;
}

namespace MarchTroopManager {

// --- the player's marches, in the order of their ids; nullptr if there is none
std::vector<MarchTroop*> MyTroops();
MarchTroop* MyTroopByMarchId(int64_t marchId);
// These ignore marches on their way home.
MarchTroop* MyRallyTroopByRallyUserId(int64_t leaderId);
MarchTroop* MyRallyTroopByTargetUserId(int64_t targetId);
MarchTroop* MyReinforceByPlayerId(int64_t playerId);
MarchTroop* MyReinforceKingDom();

MarchTroop* getTroopByKey(const MarchKey& key);  // of any player

// --- the map
void start();                                  // draws the marches in the shown areas; call it again after adding an area
void stop();                                   // hides the player's marches, and drops the others
void clearnUpWithoutMyInArea(int area);        // `stop` for one area
void showTroop(const msg::MarchInfo& record);  // adds another player's march from the map's data
void updateColorForKing(int64_t oldKingId, int64_t newKingId);
void updateColorForAlliance(int64_t allianceId);  // call it when the player has joined or left the alliance

const MarchTroop* getTroopSettledAt(rules::Place tile);  // any player's march that camps or gathers there, or nullptr

// --- requests
// Sends a march of any kind. On success, `applyCosts` runs, even if the page has closed. `done` is called for the page, on
// success or if the target has changed sides. `refused` gets any other error, and returns true if it has told the player why.
void dispatchTroop(const MarchTarget& target, const msg::DispatchTroopReq& req, std::function<void()> applyCosts,
                   ExpiringCallback<> done, std::function<bool(int result)> refused = {});
void recallTroop(const MarchKey& key);  // does nothing if the march is over, recalled or on its way home
void askToRecall(const MarchKey& key, std::function<void()> confirmed = {});
void requestSyncTroop(const MarchKey& key);  // updates another player's march on the map

// --- checks. All but `isShield` and `isInForbidden` tell the player why they return false.
bool isEffectiveServer(int area, std::optional<int> marchType = {});
bool isLessThanMaxSlots();
bool isLessThanMaxDistance(const msg::Point& dest);
bool isCanMarch(const msg::Point& dest, int marchType);  // all three checks above
bool isCanRally();
bool isCanResourceHelp(const msg::Point& dest);
bool isCanScout(const msg::Point& dest);
bool isCanToAvoidWar();  // whether the player can use a truce
bool isCanTeleport();    // whether the player's marches allow the city to move

bool isShield();
bool isInForbidden(const msg::Point& point);
std::string getMarchDesc(int marchType);

// Runs `go` if `mayGo` returns true. A player under a shield is first asked whether to give it up; `mayGo` is called before and
// after that question. `warning` is the key of the question's text.
void whenShieldMayEnd(const char* warning, std::function<bool()> mayGo, std::function<void()> go);

}  // namespace MarchTroopManager
