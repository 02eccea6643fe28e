// What the player can ask for his commander, and what each answer books; and the countdowns of a commander who is held or dead.
// `done` runs on success, once the player's data is up to date.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "game/Prison/PrisonHelper.h"

namespace msg {
class HeroSummaryInfo;
}

struct ItemCost;

namespace CommaderHelper {

using Done = std::function<void()>;

// --- skills
bool isMeetControlSkills();  // tells the player why not
void assignSkillPoint(int skillId, int points, Done done);
void resetSkillRequest(const ItemCost& item);

// --- equipment
int64_t getWornIn(int slot);        // the piece; 0 for none
int getSlotOf(int64_t instanceId);  // 0 for a piece that he does not wear
void wear(int slot, int64_t instanceId, Done done);
void takeOff(int64_t instanceId, Done done);

// --- held or dead
void bountyRequest(int64_t cash, Done done);
int64_t getResurrectionPrice(rules::ResurrectionPayment payment);
void reliveRequest(rules::ResurrectionPayment payment, Done done);
void RecruitRequest(int heroId, Done done);

PrisonHelper::Countdown getLeftTimeForCaught();
rules::TimeLeft getLeftTimeForDead();  // for a resurrection; 0 while he lives

// --- anybody's commander
void checkCommander(int64_t userId, std::function<void(const msg::HeroSummaryInfo&)> told, std::function<void(int)> failed);
std::string smallAvatar(int heroId);
std::string largeAvatar(int heroId);

}  // namespace CommaderHelper
