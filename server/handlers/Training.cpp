// Training troops, building traps and repairing damaged units: each costs resources, and has its effect when its time is over.
// Dismissed units are gone at once, without a refund.
#include <algorithm>
#include <set>

#include "proto/requests/Troops.h"
#include "proto/troops.pb.h"
#include "rules/Troops.h"
#include "server/Buffs.h"
#include "server/Handler.h"
#include "server/Jobs.h"

namespace server::training {

namespace {

using rules::BlockStateConfig;
using Id = rules::BuffDescIdConfig;

// What differs between the war factory and the wall.
struct Workshop {
    const rules::Table<rules::UnitKind>& units;
    // `building` gives the room by its levels, `job` is the kind of job that may run once at a
    // time, and the two buffs add to room and speed. `tooMany` and `locked` are the answers for a
    // refused batch.
    int building, job, limitBuff, speedBuff, tooMany, locked;
};
const Workshop factory{rules::troopConfig,
                       rules::BUILDING_ID_ARMS_FACTORY,
                       BlockStateConfig::TRAINING_TROOPS,
                       Id::trainingLimit,
                       Id::trainingSpeed,
                       tooManyTroops,
                       troopLocked};
// begin recognises the wall by the address of this object, so it must be passed by reference and
// never copied.
const Workshop wall{rules::trapConfig, rules::BUILDING_ID_WALL, BlockStateConfig::CONSTRUCTING_TRAPS,
                    Id::trapSpace,     Id::trapBuilding,        tooManyTraps,
                    trapLocked};

// Type 0 stands for the traps of all types together. With 5 of type 1 and 3 of type 2, the sum is
// 8 for type 0 and 3 for type 2.
int64_t trapsOf(const Player& player, int type = 0) {
    int64_t num = 0;
    for (const auto& trap : player.game().user_info().traps())
        if (!type || trap.trap_type() == type) num += trap.trap_num();
    return num;
}

// A type that is not listed counts as 0.
int64_t troopsOf(const Player& player, int type) {
    const auto& troops = player.game().user_info().troops();
    auto found = std::ranges::find(troops, type, &msg::TroopCount::troop_type);
    return found == troops.end() ? 0 : found->troop_num();
}

// Pays for a batch, and sets its `time`. Returns 0, or why it cannot begin. The limit of the war factories is for one batch, that
// of the wall for all traps.
int begin(World& world, Player& player, const Workshop& shop, int type, int64_t num, msg::BlockState& time) {
    const rules::UnitKind* unit = shop.units.find(type);
    // A number below zero must not get further: the cost is multiplied by its negative, so -5
    // units at 10 each would bring 50.
    if (!unit || num <= 0) return badRequest;
    if (findJob(player, shop.job)) return jobRuns;
    // A unit whose `unlockTech` is 0 needs no technology; for the others level 1 is enough.
    if (unit->unlockTech && !techLevel(player, unit->unlockTech)) return shop.locked;
    std::vector<int> levels;
    const auto& construction = player.game().time_list().building_states();
    // A war factory under construction cannot train, so another one is needed; a wall can work
    // meanwhile. The levels are collected from all of them: with two factories and one being
    // upgraded, both count for the room.
    bool atWork = false;
    for (const auto& record : player.game().buildings()) {
        if (record.config_id() != shop.building) continue;
        levels.push_back(record.level());
        atWork = atWork || &shop == &wall || record.id() != construction.building_id();
    }
    if (!atWork) return requirementsMissing;
    rules::BuffPool buffs = buffsOf(player);
    // With an effect of 200 and a buff of 50, a war factory takes 250 troops in a batch, however
    // many the player has. A wall with 180 traps has room for 70 more.
    double room =
        rules::getEffect(shop.building, levels) + buffs.one(shop.limitBuff) - double(&shop == &wall ? trapsOf(player) : 0);
    if (double(num) > room) return shop.tooMany;
    // The last check, as it takes the resources. `time` is written only after it.
    if (!changeResources(player, unit->cost * -double(num))) return tooFewResources;
    time = startJob(world, rules::getTrainingTime(*unit, num, buffs.one(shop.speedBuff)));
    return done;
}

int trainTroops(World& world, Player& player, const msg::TrainingTroopReq& req, msg::TrainingTroopResp& resp) {
    // The job is built in the answer, where begin fills in its times, and copied to the player
    // only if nothing was refused. A job that already runs is thus not overwritten.
    auto& job = *resp.mutable_training_state();
    job.set_troop_type(req.troop_type());
    job.set_troop_num(req.num());
    if (int refused = begin(world, player, factory, req.troop_type(), req.num(), *job.mutable_block_state())) return refused;
    *player.mutable_game()->mutable_time_list()->mutable_training_state() = job;
    return done;
}

// Works like trainTroops, but with a job of its own, so traps and troops can be under way
// together.
int buildTraps(World& world, Player& player, const msg::TrainingTrapReq& req, msg::TrainingTrapResp& resp) {
    auto& job = *resp.mutable_training_state();
    job.set_trap_type(req.trap_type());
    job.set_trap_num(req.num());
    if (int refused = begin(world, player, wall, req.trap_type(), req.num(), *job.mutable_block_state())) return refused;
    *player.mutable_game()->mutable_time_list()->mutable_training_trap_state() = job;
    return done;
}

// --- damaged units

int64_t numberOf(const auto& units, int type) {
    // 0 for a type that is not listed, so the callers can subtract without a check.
    auto found = std::ranges::find(units, type, &msg::HealUnit::id);
    return found == units.end() ? 0 : found->number();
}

// Whether each type is listed once, with no more units than are damaged and not yet in repair.
bool areWaiting(const Player& player, const auto& units) {
    // Units in repair are still listed among the damaged ones, so they must be subtracted: of 30
    // damaged with 20 in repair, 10 are waiting, and 11 are too many.
    const auto& inRepair = player.game().time_list().hospital_block_state().current_heal_unit();
    std::set<int> types;
    // The set catches a type listed twice. Otherwise two entries of 8 would each pass against 10
    // waiting units. An empty list is refused too.
    return !units.empty() && std::ranges::all_of(units, [&](const msg::HealUnit& unit) {
        int64_t waiting = numberOf(player.game().heal_unit_list(), unit.id()) - numberOf(inRepair, unit.id());
        return unit.number() > 0 && unit.number() <= waiting && types.insert(unit.id()).second;
    });
}

// Starts a repair. If the player pays gold to skip the time, it takes 0 seconds, and the answer has no times.
int repair(World& world, Player& player, const msg::HospitalHealRequest& req, msg::HospitalHealResponse& resp) {
    if (findJob(player, BlockStateConfig::HOSPITAL)) return jobRuns;
    if (!areWaiting(player, req.heal_unit())) return badRequest;
    if (!maxLevel(player, rules::BUILDING_ID_HOSPITAL)) return requirementsMissing;
    std::vector<rules::Amount> units;
    for (const auto& unit : req.heal_unit()) units.push_back({unit.id(), unit.number()});
    // The full time is needed even when it is skipped, since payForTime takes it.
    double time = rules::getHealTime(units, buffsOf(player).one(Id::healSpeed));
    if (!changeResources(player, rules::getHealCost(units) * -1)) return tooFewResources;
    // The gold pays for the time alone; the resources are needed either way.
    if (req.moneyflag())
        if (int refused = payForTime(world, player, BlockStateConfig::HOSPITAL, time, req, resp)) return refused;
    auto& job = *player.mutable_game()->mutable_time_list()->mutable_hospital_block_state();
    *job.mutable_current_heal_unit() = req.heal_unit();
    *job.mutable_block_state() = startJob(world, req.moneyflag() ? 0 : time);
    *resp.mutable_hospital_block_state() = job;
    // Clears the times in the answer only; the player's own job keeps them.
    if (!job.block_state().duration()) resp.mutable_hospital_block_state()->clear_block_state();
    return done;
}

// --- dismissal

int dismissTroops(World&, Player& player, const msg::DismissTroopReq& req, msg::CommonResp&) {
    // Without the first check a number below zero would add troops, as it is negated below.
    if (req.num() <= 0 || req.num() > troopsOf(player, req.troop_type())) return tooFewTroops;
    addTroops(player, req.troop_type(), -req.num());
    // Must follow the removal, since the power is worked out from what the player has left.
    player.mutable_game()->mutable_user_info()->set_power(powerOf(player));
    return done;
}

int dismissTraps(World&, Player& player, const msg::DismissTrapReq& req, msg::CommonResp&) {
    // Type 0 is refused here because trapsOf would take it for all types, and a number could pass
    // that no single type has.
    if (!req.troop_type() || req.num() <= 0 || req.num() > trapsOf(player, req.troop_type())) return tooFewTraps;
    addTraps(player, req.troop_type(), -req.num());
    player.mutable_game()->mutable_user_info()->set_power(powerOf(player));
    return done;
}

int scrapWounded(World&, Player& player, const msg::HospitalDestroyTroopRequest& req, msg::CommonResp&) {
    // Keeps units in repair from being scrapped: of 30 damaged with 20 in repair, at most 10 can
    // go, so the list never falls below what the repair holds.
    if (!areWaiting(player, req.heal_unit())) return tooFewTroops;
    for (auto& wounded : *player.mutable_game()->mutable_heal_unit_list())
        wounded.set_number(wounded.number() - numberOf(req.heal_unit(), wounded.id()));
    return done;
}

const Handler answers[] = {{msg::REQUEST_TRAINING_TROOP_ID, trainTroops}, {msg::REQUEST_TRAINING_TRAP_ID, buildTraps},
                           {msg::REQUEST_HEALING_TROOP_ID, repair},       {msg::REQUEST_DISMISS_TROOP, dismissTroops},
                           {msg::REQUEST_DISMISS_TRAP, dismissTraps},     {msg::REQUEST_DISMISS_WOUND, scrapWounded}};

}  // namespace

}  // namespace server::training
