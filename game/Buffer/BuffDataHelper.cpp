/*
 * Answers queries about single buffs from the pool and turns lines of the buff lists into text.
 * Capacities are shown as totals in plain numbers, shares as percentages. getBuffText chooses
 * between the two by the id of the buff, and getShareText can work on the sums of one source as
 * well as on the whole pool.
 */
#include "game/Buffer/BuffDataHelper.h"

#include <cmath>

#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "rules/Numbers.h"

using namespace rules;

namespace BuffDataHelper {

double getResLimit(int producer) { return pool().pair(Id::resLimit, buildingList.at(producer).produce); }

double getTrainingLimitBuff(int building) {
    return getEffectValueByOne(building == BUILDING_ID_WALL ? Id::trapSpace : Id::trainingLimit);
}

double getTroopSpeedBuff(bool withCommander) {
    return pool().forMarch(withCommander).tri(Id::troopAndTrapAbility, TroopBufType::allTroop, ProtoBufType::speed);
}

double getTroopLoadBuff(bool withCommander) {
    return pool().forMarch(withCommander).tri(Id::troopAndTrapAbility, TroopBufType::allTroop, ProtoBufType::load);
}

double getResHelpSpeedBuff() {
    return buffAmount(getLevelBonus(BUILDING_ID_MARKET_PLACE, BuildingDataHelper::getMaxBuildLv(BUILDING_ID_MARKET_PLACE)));
}

// `form` holds the parameters of the line: the first picks the resource for a storage limit, the
// second decides the argument for the protection. Lines of these two kinds must therefore have
// them. An id without a case of its own gives the amount of the buff alone, with nothing from
// buildings.
double getBufferValueNoPercent(int buffId, const BuffValue& form) {
    switch (buffId) {
        case Id::resLimit:
            return BuildingResDataHelper::getUpdateDataByResIndex(int(form.at(0))).capacity;
        case Id::resProtection:
            return BuildingResDataHelper::getProtect(form.at(1) != 1);
        case Id::healSpace:
            return HospitalDataHelper::getMaxPoint();
        case Id::trainingLimit:
            return TroopTrapData::getTroopLimit(BUILDING_ID_ARMS_FACTORY);
        case Id::tradeLimit:
            return BuildingDataHelper::getTradeBase() + getTradeLimit();
        case Id::trapSpace:
            return TroopTrapData::getTroopLimit(BUILDING_ID_WALL);
        case Id::rallyOnCityLimit:
            return BuildingDataHelper::getRallyTroopNum() + getRallyOnCityLimit();
        case Id::reinforceOnCityLimit:
            return BuildingDataHelper::getReinforceTroopNum() + getReinforceOnCityLimit();
        case Id::marchSizeLimit:
            return BuildingDataHelper::getMaxSendTroopNum();
        default:
            return getEffectValueByOne(buffId);
    }
}

std::string getBuffText(const InforLine& line) {
    if (line.figure == "marchSlot") return std::to_string(BuildingDataHelper::getBattleTroopNum());
    int id = line.buffType;
    // The ids of shares lie below resLimit, except for the two rally speeds. A new id for a share
    // must be below it too or be named here, or it is shown as a plain number.
    if (id < Id::resLimit || id == Id::rallyMarchSpeedOnCity || id == Id::rallyMarchSpeedOnHQ) return getShareText(pool(), line);
    return numberAddThousandSeparator(getBufferValueNoPercent(id, line.buffPara));
}

// For upkeep the result is rounded to whole percents: a share of 0.1 gives 1 - 1 / 1.1 = 0.0909,
// which becomes 0.09.
std::string getShareText(const BuffSums& sums, const InforLine& line) {
    double share = sums.value(line.buffType, line.buffPara);
    // Upkeep is divided by 1 + share, so a share of 0.25 lowers it by 20%.
    if (line.buffType == Id::upkeepDeduce) share = std::round(100 * (1 - 1 / (1 + share))) / 100;
    return MathZero(share) == 0 ? "0" : DecimalToPercent(share);
}

}  // namespace BuffDataHelper
