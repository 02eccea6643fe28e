#include "rules/Research.h"

namespace rules {

void TechLevel::read(Row& row) {
    cost.read(row);
    row("time", time)("centerLevel", centerLevel)("techRequire", techRequire)("commanderExp", commanderExp)("power", power);
}

const TechLevel* getTechLevel(int techId, int level) {
    const TechKind* kind = tech.find(techId);
    return kind && level > 0 && level <= int(kind->levels.size()) ? &kind->levels[size_t(level) - 1] : nullptr;
}

int64_t getTechPower(int techId, int level) {
    int64_t power = 0;
    for (; level > 0; --level)
        if (const TechLevel* row = getTechLevel(techId, level)) power += row->power;
    return power;
}

double getResearchTime(const TechLevel& level, double researchSpeed) { return level.time / (1 + researchSpeed); }

}  // namespace rules
