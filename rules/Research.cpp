/*
 * Reads the researches and answers what a level requires, adds in power and takes in time. Levels
 * count from 1 but are stored from index 0, and the lookups here do that conversion. An unknown
 * research or level gives an empty result, not an error.
 */
#include "rules/Research.h"

#include <algorithm>

namespace rules {

void TechLevel::read(Row& row) {
    cost.read(row);
    row("time", time)("centerLevel", centerLevel)("techRequire", techRequire)("commanderExp", commanderExp)("power", power);
    row("techEffectPara", techEffectPara)("upgradeFunction", upgradeFunction);
}

void TechKind::read(Row& row) {
    row("techName", techName)("techTip", techTip).link("techTab", techTab, techTree).link("fatherTech", fatherTech, tech);
    row("unlockPara", unlockPara).link("techEffectType", techEffectType, buffDescConfig);
    row("row", this->row)("column", column)("ifPercentage", ifPercentage)("levels", levels);
}

// Works on a copy, as the table is shared. A parent that the row already names is raised to
// `unlockPara` at any level: {7, 2} with parent 7 and `unlockPara` 3 becomes {7, 3}. Unnamed
// parents are added for level 1 only.
std::vector<TechLevel::Tech> getTechConditions(int techId, int level) {
    const TechLevel* row = getTechLevel(techId, level);
    if (!row) return {};
    auto conditions = row->techRequire;
    const TechKind& kind = tech.at(techId);
    for (int father : kind.fatherTech) {
        auto named = std::ranges::find(conditions, father, &TechLevel::Tech::id);
        if (named != conditions.end()) named->num = std::max(named->num, kind.unlockPara);
        else if (level == 1) conditions.push_back({father, kind.unlockPara});
    }
    return conditions;
}

const TechLevel* getTechLevel(int techId, int level) {
    const TechKind* kind = tech.find(techId);
    return kind && level > 0 && level <= int(kind->levels.size()) ? &kind->levels[size_t(level) - 1] : nullptr;
}

int64_t getTechPower(int techId, int level) {
    const TechKind* kind = tech.find(techId);
    int64_t power = 0;
    // A level beyond the last one counts as the last.
    for (int reached = 0; kind && reached < std::min(level, int(kind->levels.size())); ++reached)
        power += kind->levels[size_t(reached)].power;
    return power;
}

// The speed is a fraction: 0.25 turns 100 seconds into 80.
double getResearchTime(const TechLevel& level, double researchSpeed) { return level.time / (1 + researchSpeed); }

}  // namespace rules
