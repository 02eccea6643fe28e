// The commanders that the player holds, as the server tells them: who comes, where each one is, and when he goes free. The best
// of them gives the prison's buff.
//
// A prisoner may go at any moment: look him up when he is needed, and keep only his owner's id.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "rules/Jobs.h"
#include "rules/Prison.h"

namespace msg {
class PrisonHero;
}

namespace PrisonHelper {

void askForPrisoners();
const std::map<int64_t, msg::PrisonHero>& getPrisoners();  // by their owners
const msg::PrisonHero* getPrisoner(int64_t playerId);
int getPrisonerMaxLv();                                 // 0 of none
std::string getTitle(const msg::PrisonHero& prisoner);  // "(TAG)Name Lv20"

// `done` runs on success, once the player's data is up to date.
void releaseRequest(const msg::PrisonHero& prisoner, std::function<void()> done);
void executeRequest(const msg::PrisonHero& prisoner, std::function<void()> done);

// --- time

enum class Phase {
    awaitsRelease,    // of a city too small for an execution
    awaitsExecution,  // until it is allowed
    mayBeExecuted,    // until he goes free
    away,             // on his way to the city, or held in the field
};
struct Countdown : rules::TimeLeft {
    Phase phase = Phase::away;
};
Countdown getLeftTime(const msg::PrisonHero& prisoner);
Countdown countdownOfStay(int64_t captured, int64_t toExecute, int64_t toRelease, int cityLevel);
rules::TimeLeft timeLeft(int64_t start, int64_t end);  // never below 0

std::string getCaption(Phase phase);  // what stands before the time

}  // namespace PrisonHelper
