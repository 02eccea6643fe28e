/*
 * Works out time and path of marches that begin at the city's position in `UserData`, and the
 * highest number of marches.
 */
#include "game/March/MarchHelper.h"

#include "game/Buffer/BuffDataHelper.h"
#include "game/Data/UserData.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"

namespace MarchHelper {

int64_t getMarchTime(const msg::Point& dest, int marchType, const std::vector<rules::Amount>& troops, bool withCommander) {
    rules::SpeedBuffs buffs{BuffDataHelper::getTroopSpeedBuff(withCommander), BuffDataHelper::getResHelpSpeedBuff()};
    rules::MarchRoute route(UserData::getUserPosition(), dest);
    return rules::MathCeil(route.getMarchTime(rules::getMarchSpeed(marchType, troops, buffs)));
}

bool crossesForbiddenZone(const msg::Point& dest) { return rules::MarchRoute(UserData::getUserPosition(), dest).crossesZone(); }

int getMarchSlot() {
    return UserData::MARCH_SLOTS + int(BufferController::getEffectValueByOne(rules::BuffDescIdConfig::marchSlot));
}

}  // namespace MarchHelper
