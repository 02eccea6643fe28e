// The commander: his level and skills, what he wears, and where he is when others hold him. Experience becomes levels here, and
// the buffs of skills and equipment follow every change.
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

void syncHeroData(const msg::HeroInfo& hero);
void updateHeroData(const msg::HeroInfo& hero);  // news of him: who is caught or killed loses what he wore
const msg::HeroInfo& info();
msg::HeroInfo& edit();  // for fields without an operation of their own, such as names and times

int getHeroState();
void setHeroState(int state);
inline bool heroIsInHome() { return getHeroState() == HERO_IN_HOME; }
inline bool heroIsMarch() { return getHeroState() == HERO_MARCH; }
inline bool heroIsCaught() { return getHeroState() == HERO_CAUGHT; }
inline bool heroIsKilled() { return getHeroState() == HERO_KILLED; }
int getHeroId();  // his portrait

int getLevel();
void setLevel(int level);
bool isFullLevel();
int64_t getExp();  // within the level
void setExp(int64_t exp);
void increaseExp(int64_t exp);  // brings the power and the skill points of each new level
void increaseExpWidthBuff(int64_t exp);
int64_t getCommanderPower();

int getSkillPoint(int skillId);
void increaseSkillPoint(int skillId, int points);  // taken from the free ones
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
