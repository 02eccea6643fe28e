/*
 * Holds the one buff pool and rebuilds it from the player's data. refresh() only drops it, so
 * several changes in a row cost one rebuild, at the next query. Where the moment matters, as when
 * buffs end one after another, the pool is built at once for that moment. Do not keep a reference
 * from pool() across either.
 */
#include "game/Buffer/BufferFactory.h"

#include <optional>

#include "game/Buffer/BufferController.h"
#include "game/Buffer/ShopBuffHelper.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AltarData.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/UserData.h"
#include "proto/building.pb.h"
#include "proto/equipment.pb.h"

namespace {

Synced<std::optional<rules::BuffPool>> latest;
Loaded<int> bestPrisoner;

int64_t monumentEnd() { return AltarData::getStartTime() + AltarData::getDuration(); }

void count(double moment) {
    rules::BuffSources sources{UserData::info(), CommaderData::info(), BuildingState.getInfo()};
    for (const auto& [posId, building] : BuildingDataHelper::all()) sources.buildings.push_back(&building);
    for (const auto& piece : EquipMaterialGemHelper::getEquipment()) sources.equipment.push_back(&piece);
    sources.bought = ShopBuffHelper::getBufferData();
    sources.monumentEnd = monumentEnd();
    sources.prisonerLevel = *bestPrisoner;
    latest->emplace(sources, moment);
}

}  // namespace

const rules::BuffPool& BufferController::pool() {
    if (!*latest) count(System::getEpochTime());
    return **latest;
}

namespace BufferFactory {

void refresh() { latest->reset(); }
void refreshAt(double moment) { count(moment); }

void updateCatchHeroBuf(int prisonerLevel) {
    *bestPrisoner = prisonerLevel;
    refresh();
}

int getPrisonerLevel() { return *bestPrisoner; }

void checkValidBuff(double now, const std::function<void(double moment)>& before) {
    // If buffs end at 100 and 160 and `now` is 200, this handles 100 and then 160, so `before`
    // meets each state in turn. The moment is kept in a variable because the pool that gave it is
    // replaced.
    while (BufferController::pool().validUntil() <= now) {
        double moment = BufferController::pool().validUntil();
        before(moment);
        count(moment);
    }
}

void forgetEnded() {
    ShopBuffHelper::removeEnded();
    // With a start time of 0 there is no monument to clean up, yet its computed end would look
    // long past.
    if (AltarData::getStartTime() && double(monumentEnd()) <= System::getEpochTime()) AltarData::cleanData();
}

}  // namespace BufferFactory
