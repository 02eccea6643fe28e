// Troops, traps and the repair of the wounded: each is paid for, takes its time, and is there when that is over.
#include <algorithm>
#include <set>

#include "proto/troops.pb.h"
#include "rules/Constants.h"
#include "rules/Numbers.h"
#include "rules/Troops.h"
#include "server/Answer.h"
#include "server/Jobs.h"
#include "server/Stocks.h"

namespace server {

namespace {

using rules::BlockStateConfig;

// What a batch comes to: 0, or why it cannot begin.
int begin(World& world, Player& player, int kind, const rules::UnitKind* unit, int64_t num, int building, msg::BlockState& time) {
    // An unknown type arrives here as null. A num of zero or less must stop here too, since the
    // cost is multiplied by -num below and would turn into a gain.
    if (!unit || num <= 0) return badRequest;
    // Looks only for a job of the same kind, so troops and traps can be made side by side.
    if (findJob(player, kind)) return jobRuns;
    // Levels of all the player's buildings of this kind; together they set the largest batch. The
    // list is empty if he has none.
    std::vector<int> levels;
    for (const auto& record : player.game().buildings())
        if (record.config_id() == building) levels.push_back(record.level());
    // An unlockTech of 0 means that no research is needed; otherwise level 1 of it is enough.
    bool unlocked = !unit->unlockTech || techLevel(player, unit->unlockTech);
    if (!unlocked || double(num) > rules::getEffect(building, levels)) return requirementsMissing;
    // pay takes costs as negative amounts: 20 units at 50 each are booked as -1000.
    if (!pay(player, unit->cost * -double(num))) return tooFewResources;
    // Writes through the reference into the caller's job, and only once everything is paid.
    time = startJob(world, rules::getTrainingTime(*unit, num, 0));
    return done;
}

const Answer troops{msg::REQUEST_TRAINING_TROOP_ID,
                    [](World& world, Player& player, const msg::TrainingTroopReq& req, msg::TrainingTroopResp& resp) {
                        // The job is put together in the reply, where begin fills in its time, and
                        // is then copied into the game, so both show the same.
                        auto& job = *resp.mutable_training_state();
                        job.set_troop_type(req.troop_type());
                        job.set_troop_num(req.num());
                        int result =
                            begin(world, player, BlockStateConfig::TRAINING_TROOPS, rules::troopConfig.find(req.troop_type()),
                                  req.num(), rules::BUILDING_ID_ARMS_FACTORY, *job.mutable_block_state());
                        *player.mutable_game()->mutable_time_list()->mutable_training_state() = job;
                        return result;
                    }};

const Answer traps{msg::REQUEST_TRAINING_TRAP_ID,
                   [](World& world, Player& player, const msg::TrainingTrapReq& req, msg::TrainingTrapResp& resp) {
                       // Same course as for troops, but the wall's levels limit the batch.
                       auto& job = *resp.mutable_training_state();
                       job.set_trap_type(req.trap_type());
                       job.set_trap_num(req.num());
                       int result =
                           begin(world, player, BlockStateConfig::CONSTRUCTING_TRAPS, rules::trapConfig.find(req.trap_type()),
                                 req.num(), rules::BUILDING_ID_WALL, *job.mutable_block_state());
                       *player.mutable_game()->mutable_time_list()->mutable_training_trap_state() = job;
                       return result;
                   }};

// A type that is not listed has 0 wounded, so a request for it asks for too many and is refused.
int64_t woundedOf(const Player& player, int type) {
    for (const auto& unit : player.game().heal_unit_list())
        if (unit.id() == type) return unit.number();
    return 0;
}

// A job like any other; with gold on top it is over as soon as it has begun.
const Answer repair{msg::REQUEST_HEALING_TROOP_ID,
                    [](World& world, Player& player, const msg::HospitalHealRequest& req, msg::HospitalHealResponse& resp) {
                        if (findJob(player, BlockStateConfig::HOSPITAL)) return int(jobRuns);
                        std::vector<rules::Amount> units;
                        std::set<int> types;
                        for (const auto& unit : req.heal_unit()) {
                            // Each entry is held against the wounded by itself, so a type may come
                            // only once: with 10 wounded, two entries of 8 would both pass, though
                            // together they ask for 16.
                            bool there = unit.number() > 0 && unit.number() <= woundedOf(player, unit.id());
                            if (!there || !types.insert(unit.id()).second) return int(badRequest);
                            units.push_back({unit.id(), unit.number()});
                        }
                        // Without this, an empty request would start a job that heals nobody.
                        if (units.empty()) return int(badRequest);
                        double time = rules::getHealTime(units);
                        if (!pay(player, rules::getHealCost(units) * -1)) return int(tooFewResources);
                        // Gold replaces the waiting, not the resources, which are paid either way.
                        if (req.moneyflag() && !payGold(player, rules::upgradeTimeToGold(rules::MathCeil(time))))
                            return int(tooLittleGold);
                        // The job notes who is being healed; the list of wounded itself is not
                        // changed here.
                        auto& job = *player.mutable_game()->mutable_time_list()->mutable_hospital_block_state();
                        *job.mutable_current_heal_unit() = req.heal_unit();
                        *job.mutable_block_state() = startJob(world, req.moneyflag() ? 0 : time);
                        *resp.mutable_hospital_block_state() = job;
                        return int(done);
                    }};

}  // namespace

}  // namespace server
