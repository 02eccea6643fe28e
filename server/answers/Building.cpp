// Construction: decides whether a building may be built, raised or demolished, and takes what it costs. What it brings comes when
// its time is over; see Jobs.cpp.
#include <algorithm>

#include "proto/building.pb.h"
#include "rules/Buildings.h"
#include "rules/CityTables.h"
#include "rules/Constants.h"
#include "rules/Numbers.h"
#include "server/Answer.h"
#include "server/Jobs.h"
#include "server/Stocks.h"

namespace server {

namespace {

using rules::BUILD_STATUS;

enum { tooFewItems = 1000, tooLittleGold = 1001 };

// Whether there is room for a new building of this kind on the tile. Those that cannot be demolished stand from the start.
bool mayStand(const Player& player, int kind, int posId) {
    const auto* building = rules::buildingList.find(kind);
    const auto* slot = rules::TilePosId.find(posId);
    if (!building || !building->canDestruct || !slot) return false;
    // The highest stronghold counts: a tile with unlock 10 is refused at level 9 and open at level
    // 10.
    if (slot->unlock > maxLevel(player, rules::BUILDING_ID_STRONG_HOLD)) return false;
    // Both sides must agree: an URBAN tile takes only buildings of type 1, and such a building
    // fits on no other tile.
    if ((slot->buildType == "URBAN") != (building->buildingType == 1)) return false;
    const auto& all = player.game().buildings();
    return !building->isUnique || std::none_of(all.begin(), all.end(), [kind](auto& other) { return other.config_id() == kind; });
}

// Gives 0 when all is paid, else the reason, which raise passes on. Requirements come first, so a
// level that is not allowed yet costs nothing.
int payFor(Player& player, int kind, int level) {
    if (!rules::enoughBuildingLv(kind, level, [&](int id) { return maxLevel(player, id); })) return requirementsMissing;
    // The -1 makes the cost negative, as pay expects; for the same reason the items are taken by
    // adding them.
    auto cost = rules::getLevelBooking(kind, level, -1);
    if (!pay(player, cost.resources)) return tooFewResources;
    for (const auto& item : cost.items)
        if (!addItem(player, item.id, item.num)) return tooFewItems;
    return done;
}

// There is a single slot for construction, and this overwrites it. Callers must have made sure
// that no construction job is running, as work does.
void begin(World& world, Player& player, const msg::BuildingRecord& building, int state, double seconds) {
    auto& job = *player.mutable_game()->mutable_time_list()->mutable_building_states();
    job.set_building_id(building.id());
    job.set_pos_id(building.pos_id());
    job.set_state(state);
    *job.mutable_block_state() = startJob(world, seconds);
}

// Takes no payment, only the time that the row of the present level gives. The building stays in
// the list while the job runs.
int demolish(World& world, Player& player, const msg::BuildingRecord& building) {
    const auto* row = rules::getBuildingInfoByLevel(building.config_id(), building.level());
    if (!row || !rules::buildingList.at(building.config_id()).canDestruct) return badRequest;
    begin(world, player, building, BUILD_STATUS::BUILDING_DECONSTRUCT, row->destructTime());
    return done;
}

// For gold it is a job like any other, which takes no time.
int raise(World& world, Player& player, const msg::BuildingRecord& building, bool instant) {
    // Price, requirements and time are those of the level to come: a building at level 4 is looked
    // up as level 5, and without such a row it is at its highest.
    int kind = building.config_id(), level = building.level() + 1;
    if (!rules::getBuildingInfoByLevel(kind, level)) return highestLevel;
    if (int refused = payFor(player, kind, level)) return refused;
    double seconds = rules::getBuildingTime(kind, level, 0);
    // Gold buys only the time, and the resources are paid as well. Seconds are rounded up first,
    // so 90.2 count as 91.
    if (instant && !payGold(player, rules::upgradeTimeToGold(rules::MathCeil(seconds)))) return tooLittleGold;
    int state = building.level() ? BUILD_STATUS::BUILDING_UPGRADING : BUILD_STATUS::BUILDING_BUILDING;
    begin(world, player, building, state, instant ? 0 : seconds);
    return done;
}

int work(World& world, Player& player, const msg::UpgradeBuildingReq& req, msg::UpgradeBuildingResp& resp) {
    // One job at a time for the whole city, demolition included.
    if (findJob(player, rules::BlockStateConfig::BUILD)) return jobRuns;
    auto& all = *player.mutable_game()->mutable_buildings();
    auto building = std::find_if(all.begin(), all.end(), [&](auto& other) { return other.pos_id() == req.pos_id(); });
    if (building == all.end()) {
        // An empty tile has nothing to demolish, and a new building cannot be had at once for
        // gold.
        if (req.deconstruct() || req.instant() || !mayStand(player, req.build_config_id(), req.pos_id())) return badRequest;
        auto& added = *all.Add();
        added.set_id(world.newBuildingId());
        added.set_config_id(req.build_config_id());
        added.set_pos_id(req.pos_id());
        added.set_level(rules::LV_MIN);
        // Adding may move the list's storage, so the iterator from the search is no longer good
        // and is taken anew.
        building = all.end() - 1;
    }
    int result = req.deconstruct() ? demolish(world, player, *building) : raise(world, player, *building, req.instant());
    *resp.mutable_building() = *building;
    if (!req.instant()) *resp.mutable_building_state() = player.game().time_list().building_states();
    return result;
}

const Answer upgrade{msg::REQUEST_UPGRADE_BUILDING_ID, work};

}  // namespace

}  // namespace server
