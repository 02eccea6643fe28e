/*
 * Turns single facts about a march into texts. getRadarFact asks isRevealed before it reads any
 * data, so a hidden fact gives the same text whatever the message holds. Facts without a case of
 * their own are troop numbers, which countOf looks up by means of the fact's row in the rules.
 */
#include "game/Radar/RadarFacts.h"

#include <cmath>

#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Map/GameMapHelper.h"
#include "rules/Marches.h"

using namespace rules;

namespace {

// Searches the totals by troop type first, then the single troops by id. A zero in the rule means
// that this field is not used and matches nothing. Without a match the count is 0.
int64_t countOf(const msg::RadarEntry& warning, const RadarFact& fact) {
    for (const auto& total : warning.scount_troop_total())
        if (fact.troopType && total.troop_type() == fact.troopType) return total.total_numer();
    for (const auto& troop : warning.scount_troop_info())
        if (fact.troopId && troop.id() == fact.troopId) return troop.numer();
    return 0;
}

}  // namespace

// A fact of level 5 is hidden at radar level 4 and shown from 5 on. An unknown factId throws.
bool isRevealed(int factId, int radarLevel) { return radarLevel >= radarFunConfig.at(factId).level; }

std::string getRadarFact(const msg::RadarEntry& warning, int factId, int radarLevel) {
    if (!isRevealed(factId, radarLevel)) return GetLanByKey("未知");
    const auto& base = warning.scount_base_message();
    switch (factId) {
        case RADAR_MARCH_TYPE: {
            // find gives null for a march type without a rule, which then gets a text of its own.
            const Expedition* kind = expedition.find(base.march_type());
            return kind ? GetLanByKey(kind->expeditionNote) : GetLanByKey("雷达等级不够");
        }
        case RADAR_OWNER:
            return base.hero_name();
        case RADAR_END_TIME:
            // Rounds up, so 0.4 seconds before the arrival the text still stands for 1 second and
            // not 0.
            return CCTimeDate::secondToString(std::ceil(double(base.end_time()) - System::getEpochTime()));
        case RADAR_POSITION:
            // A `d` of 0 counts as no position.
            return base.world_postion().d() ? GameMapHelper::transTileCoordString(base.world_postion()) : GetLanByKey("未知");
        case RADAR_ALLIANCE:
            return base.alliance_name().empty() ? GetLanByKey("无联盟") : base.alliance_name();
        case RADAR_TOTAL:
            // A negative total is shown as 0.
            return numberAddThousandSeparator(double(std::max<int64_t>(0, base.total_numer())));
        case RADAR_HERO_LEVEL:
            return warning.hero_level() ? std::to_string(warning.hero_level()) : GetLanByKey("未派遣");
        default:
            return numberAddThousandSeparator(double(countOf(warning, radarFunConfig.at(factId))));
    }
}
