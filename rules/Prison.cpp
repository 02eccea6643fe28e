/*
 * Looks up prison times and buffs by commander level, and extends a blessing in place.
 */
#include "rules/Prison.h"

#include <algorithm>

#include "proto/sync.pb.h"
#include "rules/Numbers.h"

namespace rules {

const PrisonTime& getPrisonTime(int commanderLevel) {
    // Levels outside the table use its first or last row; this relies on keys that run from 1
    // without gaps.
    return prisonTimeConfig.at(std::clamp(commanderLevel, 1, int(prisonTimeConfig.size())));
}

void lengthenBlessing(msg::MemorialBuffer& blessing, int64_t seconds, int64_t now) {
    // Without the restart, time added to an expired blessing would count from its old start and
    // could already be over.
    if (blessing.start_time() + blessing.duration() <= now) {
        blessing.set_start_time(now);
        blessing.set_duration(0);
    }
    blessing.set_duration(addAmounts(blessing.duration(), seconds));
}

const PrisonBuff* getCaptureBuff(int prisonLevel, int commanderLevel) {
    if (prisonLevel < CAPTURE_BUFF_PRISON_LEVEL) return nullptr;
    // Both ends of a band are inclusive, and the first match wins.
    for (const auto& [id, band] : prisonBuff)
        if (band.LevelMin <= commanderLevel && commanderLevel <= band.LevelMax) return &band;
    return nullptr;
}

}  // namespace rules
