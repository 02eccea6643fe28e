// What the client knows of the headquarters of kingdoms: the holder, the phase and the titles. The data of other kingdoms is
// dropped when the map leaves their headquarters.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/Core/Expiring.h"
#include "rules/Headquarters.h"
#include "rules/WorldMap.h"

namespace msg {
class KingdomTitleInfo;
class PlayerInfo;
class WonderInfo;
}

using rules::KingDomState;

namespace KingDomHelper {

using Done = ExpiringCallback<>;

void requestKingDomInfo(int area, Done done = {});
void removeKingDomInfo(int area);

// --- the headquarters
const msg::WonderInfo* getChiefInfo(int area);                // nullptr: not known
void updateChiefInfo(int area, const msg::PlayerInfo& king);  // updates the name, portrait and alliance name of the king

struct Phase {
    KingDomState state = KingDomState::IDLE;
    double seconds = 0, share = 0;  // time left, in seconds and as a fraction of the phase
};
Phase getLeftTime(int area);  // TRUCE if nothing is known; IDLE between phases, and in a war while there is no king
inline bool getIsTruce(int area) { return getLeftTime(area).state == KingDomState::TRUCE; }

bool isEffectiveServer(int area);  // whether this is the player's own kingdom
bool isYourAllianceKing(int area);
bool isYourselfKing(int area);  // whether the player leads the alliance that holds the headquarters

// --- titles; nullptr: none, or the term is over
const msg::KingdomTitleInfo* getOfficerByTitleId(int area, int titleId);
const msg::KingdomTitleInfo* getOfficerByPlayerId(int area, int64_t playerId);
int getTitleIdByPlayerId(int area, int64_t playerId);  // 0: none
double getEndOfTerm(const msg::KingdomTitleInfo& officer);
std::vector<int> getPlayerTitlesConfig();  // the rows of `playerTitle` that a king can give

// --- what a king can do in their own kingdom. If something is impossible, the player is told why.
void requestAssign(int titleId, int64_t userId, Done done);
void requestSendGift(int64_t userId);
void requestTax(int64_t allianceId);
void requestAnnouncement(const std::string& text);
int getLeftGifts();
int getLeftTaxTimes();

// --- checks before a march to a headquarters. Each tells the player why it returns false.
bool isCanScoutKingDom(rules::Place dest);
bool isCanAttackKingDom(rules::Place dest);
bool isCanReinforceKingDom(rules::Place dest);
bool isCanRallyKingDom(rules::Place dest);

}  // namespace KingDomHelper
