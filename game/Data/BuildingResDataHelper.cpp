/*
 * Computes income, capacity and protection from building levels and buffs, and moves the stocks
 * forward in time. `growth->until` is the moment up to which production has been added;
 * `growUntil` adds the stretch after it and advances it. `correctResDataForLogin` sets the
 * starting moment and a timer that calls `produce` every second. `produce` and `produceUntil` pass
 * `growUntil` to the buff check before they add the remaining stretch themselves.
 */
#include "game/Data/BuildingResDataHelper.h"

#include "game/Buffer/BuffDataHelper.h"
#include "game/Buffer/BufferController.h"
#include "game/Buffer/BufferFactory.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/BlockStateData/TimedJob.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "proto/user.pb.h"
#include "rules/BuffDescIdConfig.h"

using namespace rules;

namespace {
struct Growth {
    double until = System::getEpochTime();  // the stocks include the production up to this moment
    Timers timers;
};
Loaded<Growth> growth;

// With `until` at 100, a call with 160 adds 60 seconds of production and sets `until` to 160. A
// second call with 160 adds nothing.
void growUntil(double moment) {
    if (moment > growth->until) BuildingResDataHelper::onUpdateResData(moment - growth->until);
    growth->until = moment;
}

// The index is the resource number, so the order must match `RES_NUM`. The leading 0 fills index
// 0, which has no producer.
constexpr int producers[] = {0, BUILDING_ID_FARM, BUILDING_ID_WOOD, BUILDING_ID_OIL, BUILDING_ID_ORE, BUILDING_ID_PEOPLE_HOUSE};
}

namespace BuildingResDataHelper {

// `resource` must be a valid index of `producers`, from 0 to 5.
int getProducer(int resource) { return producers[resource]; }

int64_t getBaseInCome(int kind) { return rules::getInCome(kind, BuildingDataHelper::levels(kind), 0); }

int64_t getInCome(int kind) {
    // The buff is looked up for the resource that this kind produces, so `kind` must have an entry
    // in `buildingList`.
    double buff = BufferController::getEffectValueByPair(BuffDescIdConfig::resProdution, buildingList.at(kind).produce);
    return rules::getInCome(kind, BuildingDataHelper::levels(kind), buff);
}

double getCapacity(int kind) {
    return rules::getCapacity(kind, BuildingDataHelper::levels(kind), BuffDataHelper::getResLimit(kind));
}

double getProtect(bool cash) {
    // Only the highest warehouse counts; without one, the level passed on is 0.
    int warehouse = BuildingDataHelper::getMaxBuildLv(BUILDING_ID_STORE_HOUSE);
    Protection protection = rules::getProtect(warehouse, BuffDataHelper::getProtectResLimitBuff());
    return cash ? protection.cash : protection.resources;
}

UpdateData getUpdateDataByResIndex(int resource) {
    if (resource < RES_NUM::food || resource > RES_NUM::cash) return {};
    UpdateData data{0, double(getInCome(producers[resource])), getCapacity(producers[resource])};
    if (resource == RES_NUM::food) {
        double buff = BufferController::getEffectValueByPair(BuffDescIdConfig::upkeepDeduce, RES_NUM::food);
        data.upkeep = double(rules::getUpkeep(double(TroopTrapData::getUpkeep()), buff));
    }
    return data;
}

Production getProduction() {
    Production production;
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        UpdateData data = getUpdateDataByResIndex(resource);
        production.inCome[resource] = data.inCome;
        production.capacity[resource] = data.capacity;
        // Only food contributes here, so the sum is simply the upkeep of the troops.
        production.upkeep += data.upkeep;
    }
    return production;
}

void produce() {
    AnyJob::endAllDue();
    double now = System::getEpochTime();
    BufferFactory::checkValidBuff(now, growUntil);
    growUntil(now);
    // This comes last, so that buffs which have ended are still known while the time before now is
    // being added.
    BufferFactory::forgetEnded();
}

double produceUntil(double moment) {
    // Time that has already been added isn't added again: with `until` at 500, a call with 480
    // changes nothing and returns 500.
    if (moment <= growth->until) return growth->until;
    BufferFactory::checkValidBuff(moment, growUntil);
    growUntil(moment);
    return moment;
}

void correctResDataForLogin() {
    // A sync time of 0 counts as missing; production then starts from now.
    growth->until = UserData::info().sync_time() ? double(UserData::info().sync_time()) : System::getEpochTime();
    // Without this, a second login would leave two timers running.
    growth->timers.clear();
    growth->timers.every(1, produce);
    produce();
}

// Adds production for a length of time and doesn't touch `growth->until`; that is left to
// `growUntil`.
void onUpdateResData(double seconds, const Notify& notify) {
    Resources before = UserData::getResources();
    Production production = getProduction();
    UserData::setResources(getStockAfter(before, production, seconds));
    if (!notify) return;
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        // Food can change even when its store is full: with an income of 100 and an upkeep of 150
        // it shrinks. Otherwise the stock before this step decides, so the step that fills a store
        // still reports true and the next one false.
        bool shrinks = resource == RES_NUM::food && production.inCome.food < production.upkeep;
        notify(producers[resource], shrinks || before[resource] < production.capacity[resource]);
    }
}

}  // namespace BuildingResDataHelper
