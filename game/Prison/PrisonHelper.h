// The commanders whom the player has captured: where each one is, and when they are released. The prison's buff depends on
// the highest level among them.
//
// A prisoner may be released at any moment: keep only the owner's id, and look the prisoner up each time.
#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "game/Core/Expiring.h"
#include "rules/Jobs.h"
#include "rules/Prison.h"

namespace msg {
class PrisonHero;
}

namespace PrisonHelper {

void askForPrisoners();
const std::map<int64_t, msg::PrisonHero>& getPrisoners();  // by the id of the owner
const msg::PrisonHero* getPrisoner(int64_t playerId);
int getPrisonerMaxLv();                                 // 0 without prisoners
std::string getTitle(const msg::PrisonHero& prisoner);  // "(TAG)Name Lv. 20"

// `done` runs on success, once the player's data is up to date.
void releaseRequest(const msg::PrisonHero& prisoner, ExpiringCallback<> done);
void executeRequest(const msg::PrisonHero& prisoner, ExpiringCallback<> done);

// --- time

enum class Phase {
    awaitsRelease,    // until the release; an execution is not possible
    awaitsExecution,  // until the execution is allowed
    mayBeExecuted,    // until the release
    away,             // on the way to the player's city, or held elsewhere
};
struct Countdown : rules::TimeLeft {
    Phase phase = Phase::away;
};
Countdown getLeftTime(const msg::PrisonHero& prisoner);
Countdown countdownOfStay(int64_t captured, int64_t toExecute, int64_t toRelease, int cityLevel);
rules::TimeLeft timeLeft(int64_t start, int64_t end);  // never below 0

std::string getCaption(Phase phase);  // the text before the remaining time

}  // namespace PrisonHelper
