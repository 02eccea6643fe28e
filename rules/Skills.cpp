/*
 * Reads the commander's skills, computes their buff values and checks their place in the tree.
 */
#include "rules/Skills.h"

#include <algorithm>

namespace rules {

void Skill::read(Row& row) {
    row("skillName", skillName)("skillTip", skillTip)("skillIcon", skillIcon)("maxLevel", maxLevel);
    row.link("skillType", skillType, rules::skillType).link("fatherSkill", fatherSkill, playerSkill)("unlockPara", unlockPara);
    row.link("effectBuffType", effectBuffType, buffDescConfig)("effectPara", effectPara);
}

BuffValue getSkillBuff(const Skill& skill, int points) {
    const auto& values = skillType.at(skill.skillType).level;
    if (points <= 0 || values.empty()) return {};
    BuffValue value = skill.effectPara;
    // The amount goes last, behind the keys. Points beyond the list use its last value: 7 points
    // with 5 values take the fifth.
    value.push_back(values[std::min(size_t(points), values.size()) - 1]);
    return value;
}

// Every parent must have enough points; a root has none and is unlocked.
bool isSkillUnlocked(const Skill& skill, const std::function<int(int)>& pointsIn) {
    return std::ranges::all_of(skill.fatherSkill, [&](int father) { return pointsIn(father) >= skill.unlockPara; });
}

}  // namespace rules
