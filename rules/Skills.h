// The commander's skills. They form a tree: points in a skill unlock the skills below it.
#pragma once

#include <functional>

#include "rules/Buffs.h"

namespace rules {

// The value of a skill with one point, with two, and so on.
struct SkillType {
    std::vector<double> level;
    void read(Row& row) { row("level", level); }
};
inline const Table<SkillType> skillType{"Configure/config_gp/commanderExp", "skillType"};

struct Skill {
    TextKey skillName, skillTip;
    std::string skillIcon;
    int maxLevel = 0;
    int skillType = 0;
    std::vector<int> fatherSkill;  // the skills that unlock this one; empty for a root
    int unlockPara = 0;            // the points that each of them needs
    int effectBuffType = 0;        // a buff id
    BuffValue effectPara;          // the keys in front of the amount: none, a resource, or target and property
    void read(Row& row);
};
inline const Table<Skill> playerSkill{"Configure/config_gp/commanderExp", "playerSkill"};

constexpr int SKILL_RESET_ITEM = 547;

// Returns the value of the skill's buff with so many points; empty without points.
BuffValue getSkillBuff(const Skill& skill, int points);

bool isSkillUnlocked(const Skill& skill, const std::function<int(int skillId)>& pointsIn);

}  // namespace rules
