// The player's commander: level, skills, equipment, and whether another player has caught or killed them.
#pragma once

#include <cstdint>

#include "proto/Rows.h"
#include "rules/Commander.h"

namespace msg {
class HeroEquipmentSlot;
class HeroInfo;
}

namespace CommaderData {

using enum rules::HeroState;

void syncHeroData(const msg::HeroInfo& hero);    // a commander who is caught or killed wears no equipment
void updateHeroData(const msg::HeroInfo& hero);  // from a push; also subtracts the power of a commander who was killed
const msg::HeroInfo& info();
msg::HeroInfo& edit();  // for fields without a setter

int getHeroState();
void setHeroState(int state);
inline bool heroIsInHome() { return getHeroState() == HERO_IN_HOME; }
inline bool heroIsMarch() { return getHeroState() == HERO_MARCH; }
inline bool heroIsCaught() { return getHeroState() == HERO_CAUGHT; }
inline bool heroIsKilled() { return getHeroState() == HERO_KILLED; }
int getHeroId();  // the portrait

int getLevel();
void setLevel(int level);
bool isFullLevel();
int64_t getExp();  // since the current level began
void setExp(int64_t exp);
void increaseExp(int64_t exp);  // also adds the power and skill points of each new level
void increaseExpWidthBuff(int64_t exp);
int64_t getCommanderPower();

int getSkillPoint(int skillId);
void increaseSkillPoint(int skillId, int points);  // takes them from the free points
void resetSkillPoints();
int getFreeSkillPoint();
void increaseFreeSkillPoint(int points);
void setFreeSkillPoint(int points);

const msg::Rows<msg::HeroEquipmentSlot>& getSingeleEquipment();
void insertSingeleEquipment(const msg::HeroEquipmentSlot& piece);
void removeSingeleEquipment(int slot);
void clearnUpSingeleEquipment();
bool isEquipOnDress(int64_t instanceId);

}  // namespace CommaderData
