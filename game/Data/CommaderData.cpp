/*
 * Holds the commander as one message and applies changes to it. Syncs, skill points and equipment
 * call `BufferFactory::refresh`, as does a new hero state. Experience goes through `increaseExp`,
 * which raises the level and passes the gains on to the user's power and the free skill points.
 */
#include "game/Data/CommaderData.h"

#include <algorithm>

#include "game/Buffer/BufferController.h"
#include "game/Buffer/BufferFactory.h"
#include "game/Core/State.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "proto/hero.pb.h"
#include "rules/BuffDescIdConfig.h"
#include "rules/Numbers.h"

namespace {
Loaded<msg::HeroInfo> hero;
}

namespace CommaderData {

void syncHeroData(const msg::HeroInfo& info) {
    *hero = info;
    // The new info must be stored first, because `getHeroState` reads the stored hero.
    if (!rules::canLearn(getHeroState())) clearnUpSingeleEquipment();
    BufferFactory::refresh();
}

void updateHeroData(const msg::HeroInfo& news) {
    // This has to run before the sync, while the old state and level are still stored. Comparing
    // both states makes repeated pushes about a killed commander subtract the power only once.
    if (news.hero_state() == HERO_KILLED && getHeroState() != HERO_KILLED) UserData::increasePower(-getCommanderPower());
    syncHeroData(news);
}

const msg::HeroInfo& info() { return *hero; }
// Changes made through this reference don't refresh the buffs by themselves.
msg::HeroInfo& edit() { return *hero; }

int getHeroState() { return hero->hero_state(); }
void setHeroState(int state) {
    hero->set_hero_state(state);
    BufferFactory::refresh();
}
// A missing id, which reads as 0, becomes portrait 1.
int getHeroId() { return std::max(1, hero->hero_id()); }

// --- experience

int getLevel() { return hero->level(); }
void setLevel(int level) { hero->set_level(level); }
bool isFullLevel() { return getLevel() >= int(rules::playerExp.size()); }
int64_t getExp() { return hero->exp(); }
void setExp(int64_t exp) { hero->set_exp(exp); }

void increaseExp(int64_t exp) {
    if (!rules::canLearn(getHeroState())) return;
    // One call can pass several levels: from level 4 to 6, `gained` is 2. `now.exp` is what
    // remains within the level reached, so it is stored even if no level was gained.
    auto now = rules::grow(getLevel(), rules::addAmounts(getExp(), exp));
    int gained = now.level - getLevel();
    hero->set_exp(now.exp);
    if (gained) {
        setLevel(now.level);
        UserData::increasePower(now.power);
        increaseFreeSkillPoint(now.skillPoints);
        UserData::channelKitBindUser();
        Hooks::commanderLevelUp(gained);
    }
}

void increaseExpWidthBuff(int64_t exp) {
    double buff = BufferController::getEffectValueByOne(rules::BuffDescIdConfig::expBuff);
    // The result is rounded down: 50 with a buff of 0.25 gives 62.5, and 62 is added.
    if (exp) increaseExp(rules::MathFloor(double(exp) * (1 + buff)));
}

int64_t getCommanderPower() { return rules::getCommanderPower(getLevel()); }

// --- skills

int getSkillPoint(int skillId) {
    // Skill ids start at 1 and the list at 0. The list may be shorter than the id, which means no
    // points yet.
    return skillId > 0 && skillId <= hero->skill_points_size() ? hero->skill_points(skillId - 1) : 0;
}

void increaseSkillPoint(int skillId, int points) {
    if (skillId <= 0) return;
    int before = getSkillPoint(skillId);
    // The list is filled with zeros up to the skill: for skill 5 and two entries, three zeros are
    // added before index 4 is written.
    auto& skills = *hero->mutable_skill_points();
    while (skills.size() < skillId) skills.Add(0);
    skills[skillId - 1] = before + points;
    BufferFactory::refresh();
    increaseFreeSkillPoint(-points);
}

void resetSkillPoints() {
    int spent = 0;
    // The sum is needed before the list is cleared: skills with 3, 0 and 2 points give back 5.
    for (int points : hero->skill_points()) spent += points;
    BufferFactory::refresh();
    hero->clear_skill_points();
    increaseFreeSkillPoint(spent);
}

int getFreeSkillPoint() { return hero->free_skill_point(); }
void increaseFreeSkillPoint(int points) { setFreeSkillPoint(getFreeSkillPoint() + points); }
void setFreeSkillPoint(int points) { hero->set_free_skill_point(points); }

// --- equipment

const msg::Rows<msg::HeroEquipmentSlot>& getSingeleEquipment() { return hero->hero_singele_equipment(); }

void insertSingeleEquipment(const msg::HeroEquipmentSlot& piece) {
    if (!rules::canLearn(getHeroState())) return;  // the commander was caught or killed before the answer came
    *hero->add_hero_singele_equipment() = piece;
    BufferFactory::refresh();
}

void removeSingeleEquipment(int slot) {
    auto& worn = *hero->mutable_hero_singele_equipment();
    for (int i = 0; i < worn.size(); ++i) {
        // At most one piece is removed. The loop ends there, since the deletion shifts the indices
        // of the later pieces.
        if (worn[i].index() != slot) continue;
        BufferFactory::refresh();
        worn.DeleteSubrange(i, 1);
        return;
    }
}

void clearnUpSingeleEquipment() {
    hero->clear_hero_singele_equipment();
    BufferFactory::refresh();
}

// Compares the individual piece, so another piece of the same type doesn't count as worn.
bool isEquipOnDress(int64_t instanceId) {
    for (const auto& piece : getSingeleEquipment())
        if (piece.instance_id() == instanceId) return true;
    return false;
}

}  // namespace CommaderData
