// Checks and pays for building, upgrading and demolishing. server/Jobs.cpp applies the result when the job ends.
#include <algorithm>

#include "proto/building.pb.h"
#include "proto/requests/Building.h"
#include "rules/Buildings.h"
#include "rules/CityTables.h"
#include "server/Buffs.h"
#include "server/Handler.h"
#include "server/Jobs.h"
#include "server/March.h"

namespace server::building {

namespace {

using rules::BUILD_STATUS;

// Whether a free slot accepts a building of this kind. Those that cannot be demolished exist from the start.
bool mayStand(const Player& player, int kind, int posId) {
    // Both ids come from the client's request, so they are looked up with find and tested before
    // use; an unknown kind or slot refuses the building.
    const auto* building = rules::buildingList.find(kind);
    const auto* slot = rules::TilePosId.find(posId);
    if (!building || !building->canDestruct || !slot) return false;
    // A slot opens when the stronghold reaches its unlock level: with unlock 10, a stronghold of
    // level 9 is refused and one of level 10 accepted.
    if (slot->unlock > maxLevel(player, rules::BUILDING_ID_STRONG_HOLD)) return false;
    // Compares two truth values, so buildings of type 1 fit only URBAN slots and those of other
    // types fit only the remaining slots.
    if ((slot->buildType == "URBAN") != (building->buildingType == 1)) return false;
    const auto& all = player.game().buildings();
    // The scan runs only for unique kinds. It ignores levels, so a unique building whose
    // construction has just begun already blocks a second one.
    return !building->isUnique || std::none_of(all.begin(), all.end(), [kind](auto& other) { return other.config_id() == kind; });
}

// Takes the price of one level. Requirements are checked before anything is taken. The caller
// reads a non-zero result as a refusal, which relies on done being 0.
int payFor(Player& player, int kind, int level) {
    if (!rules::enoughBuildingLv(kind, level, [&](int id) { return maxLevel(player, id); })) return requirementsMissing;
    // The factor -1 asks for the price as a loss, so the functions that add stock can also take
    // it: a price of 500 is a change of -500.
    auto cost = rules::getLevelStockChange(kind, level, -1);
    if (!changeResources(player, cost.resources)) return tooFewResources;
    for (const auto& item : cost.items)
        if (!addItem(player, item.id, item.num)) return tooFewItems;
    return done;
}

// Fills the player's single record of a building job. Starting another would overwrite it, so work
// first checks that no such job runs.
void begin(World& world, Player& player, const msg::BuildingRecord& building, int state, double seconds) {
    auto& job = *player.mutable_game()->mutable_time_list()->mutable_building_states();
    job.set_building_id(building.id());
    job.set_pos_id(building.pos_id());
    job.set_state(state);
    *job.mutable_block_state() = startJob(world, seconds);
}

// Whether a job, troops, marches, prisoners or a blessing prevent the demolition.
bool isNeeded(World& world, Player& player, int kind) {
    const auto& game = player.game();
    auto works = [&player](int job) { return findJob(player, job) != nullptr; };
    // Kinds without a case of their own end in the default and may be demolished at any time, so a
    // new building that other data depends on needs a case here.
    switch (kind) {
        case rules::BUILDING_ID_FORGE:
            return works(rules::BlockStateConfig::CRAFT_EQUIP);
        case rules::BUILDING_ID_TECHNOLOGY:
            return works(rules::BlockStateConfig::TECHNOLOGY);
        case rules::BUILDING_ID_HOSPITAL:
            // Wounded troops hold the hospital even when no healing job runs. The numbers are
            // tested, not the length of the list, so entries with 0 units do not count.
            return works(rules::BlockStateConfig::HOSPITAL) ||
                   std::ranges::any_of(game.heal_unit_list(), [](auto& unit) { return unit.number() > 0; });
        case rules::BUILDING_ID_ARMS_FACTORY:
            // Only the last arms factory is protected. With two standing, either may go even
            // during training; with one, the checks below decide.
            if (std::ranges::count(game.buildings(), kind, &msg::BuildingRecord::config_id) > 1) return false;
            return works(rules::BlockStateConfig::TRAINING_TROOPS) || game.troop_info().march_info_size() ||
                   std::ranges::any_of(game.user_info().troops(), [](auto& troop) { return troop.troop_num() > 0; });
        case rules::BUILDING_ID_PRISON:
            return game.prisonbean_size() > 0;
        case rules::BUILDING_ID_MONUMENT:
            // Start plus duration is the end of the blessing: with start 1000 and duration 600 the
            // monument is needed until 1600. A blessing that was never set sums to 0 and prevents
            // nothing.
            return double(game.memorial_buffer().start_time() + game.memorial_buffer().duration()) > world.now();
        case rules::BUILDING_ID_RADAR:
        case rules::BUILDING_ID_EMBASSY:
        case rules::BUILDING_ID_CONCACT_CENTER:
            return isNeededByMarches(world, player, kind);
        default:
            return false;
    }
}

// Only starts the job, which lasts as long as the row of the current level says. The building
// stays in the player's list meanwhile.
int demolish(World& world, Player& player, const msg::BuildingRecord& building) {
    const auto* row = rules::getBuildingInfoByLevel(building.config_id(), building.level());
    if (!row || !rules::buildingList.at(building.config_id()).canDestruct) return badRequest;
    if (isNeeded(world, player, building.config_id())) return badRequest;
    begin(world, player, building, BUILD_STATUS::BUILDING_DECONSTRUCT, row->destructTime());
    return done;
}

// Starts the job for the next level. If the player pays gold to skip the time, it takes 0 seconds.
int raise(World& world, Player& player, const msg::BuildingRecord& building, const msg::UpgradeBuildingReq& req,
          msg::UpgradeBuildingResp& resp) {
    int kind = building.config_id(), level = building.level() + 1;
    // No row for the next level means that the top is reached. This is tested before payFor, so
    // that nothing is charged for a level that does not exist.
    if (!rules::getBuildingInfoByLevel(kind, level)) return buildingHighest;
    if (int refused = payFor(player, kind, level)) return refused;
    // The building speed of the player is already included, so payForTime prices the same seconds
    // that the job would otherwise take.
    double seconds = rules::getBuildingTime(kind, level, buffsOf(player).one(rules::BuffDescIdConfig::buildingSpeed));
    if (req.instant())
        if (int refused = payForTime(world, player, rules::BlockStateConfig::BUILD, seconds, req, resp)) return refused;
    // A building of level 0 is being built for the first time; from level 1 on the same path is an
    // upgrade.
    int state = building.level() ? BUILD_STATUS::BUILDING_UPGRADING : BUILD_STATUS::BUILDING_BUILDING;
    begin(world, player, building, state, req.instant() ? 0 : seconds);
    return done;
}

// Finds the record of the slot, or adds one for a new building, then hands it to demolish or
// raise. Both need a record, which is why it is added before anything is paid.
int work(World& world, Player& player, const msg::UpgradeBuildingReq& req, msg::UpgradeBuildingResp& resp) {
    if (findJob(player, rules::BlockStateConfig::BUILD)) return jobRuns;
    auto& all = *player.mutable_game()->mutable_buildings();
    auto building = std::find_if(all.begin(), all.end(), [&](auto& other) { return other.pos_id() == req.pos_id(); });
    // Refuses if the client shows something else in this slot.
    int64_t standing = building == all.end() ? 0 : building->id();
    // An empty slot counts as id 0. If the client names building 7, a slot holding 9 answers
    // siteTaken and an empty slot badRequest; naming 0 for an empty slot passes.
    if (req.has_build_id() && req.build_id() != standing) return standing ? int(siteTaken) : int(badRequest);
    if (building == all.end()) {
        // An empty slot allows only an ordinary construction: there is nothing to demolish, and
        // the time of a first level cannot be skipped here.
        if (req.deconstruct() || req.instant() || !mayStand(player, req.build_config_id(), req.pos_id())) return badRequest;
        auto& added = *all.Add();
        added.set_id(world.newBuildingId());
        added.set_config_id(req.build_config_id());
        added.set_pos_id(req.pos_id());
        added.set_level(rules::LV_MIN);
        // Adding to the list can invalidate its iterators, so the old one must not be used again;
        // the new record is the last.
        building = all.end() - 1;
    }
    // The result is kept instead of returned at once, because the answer carries the building
    // after a refusal too.
    int result = req.deconstruct() ? demolish(world, player, *building) : raise(world, player, *building, req, resp);
    *resp.mutable_building() = *building;
    if (!req.instant()) *resp.mutable_building_state() = player.game().time_list().building_states();
    return result;
}

// One request id serves all three actions: the deconstruct flag selects demolition, and the state
// of the slot tells building from upgrading.
const Handler upgrade{msg::REQUEST_UPGRADE_BUILDING_ID, work};

}  // namespace

}  // namespace server::building
