// All marches that the client knows: the player's own, wherever they are, and those of others in the areas that the map shows. It
// follows the server's news, ends what has run out, and says what speaks against a new march.
//
// A march may end at any moment: look it up when it is needed, and keep only its key.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/Core/CommonDialog.h"
#include "game/March/MarchTarget.h"
#include "game/March/MarchTroop.h"

namespace msg {
class DispatchTroopReq;
}

namespace MarchTroopManager {

// --- the player's marches, the oldest first. What is not there is nullptr.
std::vector<MarchTroop*> MyTroops();
MarchTroop* MyTroopByMarchId(int64_t marchId);
// Those on their way home do not count here.
MarchTroop* MyRallyTroopByRallyUserId(int64_t leaderId);
MarchTroop* MyRallyTroopByTargetUserId(int64_t targetId);
MarchTroop* MyReinforceByPlayerId(int64_t playerId);
MarchTroop* MyReinforceKingDom();

MarchTroop* getTroopByKey(const MarchKey& key);  // anybody's

// --- the map
void start();                                  // draws what stands in the areas that are shown; again whenever one more is
void stop();                                   // the map goes: the player's marches are no longer drawn, the others forgotten
void clearnUpWithoutMyInArea(int area);        // ... only this area does
void showTroop(const msg::MarchInfo& record);  // one that the answer for a unit of the map names
void updateColorForKing(int64_t oldKingId, int64_t newKingId);
void updateColorForAlliance(int64_t allianceId);  // the player has joined or left it

const MarchTroop* getTroopSettledAt(rules::Place tile);  // that camps or gathers there, anybody's; nullptr for none

// --- requests
// The one way out for every march. `book` is for what the sender pays and always runs; `done` is for the screen, and so is
// `refused`, which answers true when it has told the player why.
void dispatchTroop(const MarchTarget& target, const msg::DispatchTroopReq& req, std::function<void()> book, DialogAnswer done,
                   std::function<bool(int result)> refused = {});
void recallTroop(const MarchKey& key);  // nothing when it is gone, or on its way home
void askToRecall(const MarchKey& key, std::function<void()> confirmed = {});
void requestSyncTroop(const MarchKey& key);  // asks who holds a camp or gathers on a tile by now

// --- checks. Each tells the player what speaks against it, and then answers false. Of several reasons, they name first what
// cannot be helped, and then what costs him most to mend.
bool isEffectiveServer(int area, std::optional<int> marchType = {});
bool isLessThanMaxSlots();
bool isLessThanMaxDistance(const msg::Point& dest);
bool isCanMarch(const msg::Point& dest, int marchType);  // these three
bool isCanRally();
bool isCanResourceHelp(const msg::Point& dest);
bool isCanScout(const msg::Point& dest);
bool isCanToAvoidWar();  // to use a truce
bool isCanTeleport();    // to move the city, wherever that begins

bool isShield();
bool isInForbidden(const msg::Point& point);
std::string getMarchDesc(int marchType);

// Goes on at once, or under a shield when the player has agreed to lose it. `warning` is a key. `mayGo` is the check of what he
// wants, before he is asked and after it: nobody gives up his shield for what he cannot do.
void whenShieldMayEnd(const char* warning, std::function<bool()> mayGo, std::function<void()> go);

}  // namespace MarchTroopManager
