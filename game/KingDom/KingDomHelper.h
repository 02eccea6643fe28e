// What the client knows of the headquarters of kingdoms: who holds each, in which phase it is, and who has which title. That of
// the player's own kingdom is always kept; those of others while the map shows them. The server decides all of it.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "rules/Headquarters.h"
#include "rules/WorldMap.h"

namespace msg {
class KingdomTitleInfo;
class PlayerInfo;
class WonderInfo;
}

using rules::KingDomState;

namespace KingDomHelper {

using Done = std::function<void()>;

void requestKingDomInfo(int area, Done done = {});
void removeKingDomInfo(int area);

// --- the headquarters
const msg::WonderInfo* getChiefInfo(int area);                // nullptr while it is not known
void updateChiefInfo(int area, const msg::PlayerInfo& king);  // he may have another name or portrait by now

struct Phase {
    KingDomState state = KingDomState::IDLE;
    double seconds = 0, share = 0;  // that are left of it
};
Phase getLeftTime(int area);  // a truce while nothing is known; the client never goes on to the next phase by itself
inline bool getIsTruce(int area) { return getLeftTime(area).state == KingDomState::TRUCE; }

bool isEffectiveServer(int area);  // the player's own
bool isYourAllianceKing(int area);
bool isYourselfKing(int area);  // he leads the alliance that holds it

// --- titles; nullptr for none, also when the term is over
const msg::KingdomTitleInfo* getOfficerByTitleId(int area, int titleId);
const msg::KingdomTitleInfo* getOfficerByPlayerId(int area, int64_t playerId);
int getTitleIdByPlayerId(int area, int64_t playerId);  // 0 for none
double getEndOfTerm(const msg::KingdomTitleInfo& officer);
std::vector<int> getPlayerTitlesConfig();  // the rows of `playerTitle` that a king gives

// --- what the king does in his own kingdom. Each tells him what speaks against it.
void requestAssign(int titleId, int64_t userId, Done done);
void requestSendGift(int64_t userId);
void requestTax(int64_t allianceId);
void requestAnnouncement(const std::string& text);
int getLeftGifts();
int getLeftTaxTimes();

// --- marches to a headquarters. Each tells the player what speaks against it, and then answers false.
bool isCanScoutKingDom(rules::Place dest);
bool isCanAttackKingDom(rules::Place dest);
bool isCanReinforceKingDom(rules::Place dest);
bool isCanRallyKingDom(rules::Place dest);

}  // namespace KingDomHelper
