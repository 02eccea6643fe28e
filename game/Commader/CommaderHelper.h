// The requests about the player's commander, and the countdowns of one who is captured or dead. Requests apply the answer to
// the client's data before they call `done`.
#pragma once

#include <cstdint>
#include <string>

#include "game/Core/Expiring.h"
#include "game/Prison/PrisonHelper.h"

namespace msg {
class HeroSummaryInfo;
}

struct ItemCost;

namespace CommaderHelper {

using Done = ExpiringCallback<>;

// --- skills
bool isMeetControlSkills();  // whether skills can be changed; if not, tells the player why
void assignSkillPoint(int skillId, int points, Done done);
void resetSkillRequest(const ItemCost& item);

// --- equipment
int64_t getWornIn(int slot);        // id of the piece; 0: none
int getSlotOf(int64_t instanceId);  // 0: not worn
void wear(int slot, int64_t instanceId, Done done);
void takeOff(int64_t instanceId, Done done);

// --- captured or dead
void bountyRequest(int64_t cash, Done done);
int64_t getResurrectionPrice(rules::ResurrectionPayment payment);
void reliveRequest(rules::ResurrectionPayment payment, Done done);
void RecruitRequest(int heroId, Done done);

PrisonHelper::Countdown getLeftTimeForCaught();
rules::TimeLeft getLeftTimeForDead();  // the time left for a resurrection; 0 while the commander is alive

// --- commanders of all players
void checkCommander(int64_t userId, ExpiringCallback<const msg::HeroSummaryInfo&> told, ExpiringCallback<int> failed);
std::string smallAvatar(int heroId);
std::string largeAvatar(int heroId);
std::string captiveAvatar(int heroId);  // as large, but without a smile

}  // namespace CommaderHelper
