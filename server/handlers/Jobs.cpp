// Speeding up and cancelling timed jobs.
#include "server/Jobs.h"

#include <algorithm>

#include "proto/building.pb.h"
#include "proto/requests/Building.h"
#include "rules/Constants.h"
#include "rules/Forge.h"
#include "rules/Research.h"
#include "rules/Troops.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/quests/Quests.h"

namespace server::jobs {

namespace {

using rules::Bean, rules::BlockStateConfig, rules::Constant;

// Replaces `seconds` by what the item is worth, and returns the result of spending it. An item of
// another kind is refused before it is spent, and leaves `seconds` alone.
int useItem(Player& player, int itemId, int64_t& seconds) {
    const auto& item = rules::getItem(itemId);
    if (item.kind != rules::Item::Kind::speedUp) return badRequest;
    seconds = item.amount();
    return spendItem(player, itemId);
}

const Handler speedUp{msg::REQUEST_SPEEDUP_BUILDING_ID,
                      [](World& world, Player& player, const msg::SpeedUpBuildingReq& req, msg::SpeedUpBuildingResp& resp) {
                          auto* job = findJob(player, req.type());
                          if (!job) return int(noJobRuns);
                          if (int objection = objectionTo(world, player, rules::questKindOf(req.type()))) return objection;
                          // Finishing for free or at once shortens the job by its whole duration,
                          // which is enough whatever time is left. Only useItem() replaces this
                          // value. A job of 3600 seconds with 100 left is priced for 100, but the
                          // client is told 3600.
                          int64_t seconds = job->duration();
                          // Never more than the duration: if 605 seconds seem left of a 600 second
                          // job, the price is that of 600.
                          int64_t left = std::min(seconds, rules::blockLeftTime(*job, world.now()).seconds);
                          int result = done;
                          if (req.free()) {
                              // Free means that finishing would cost nothing now, so the server
                              // decides by the price and not by the client's flag.
                              if (finishPrice(world, player, req.type(), double(left))) result = notYetFree;
                          } else if (req.instant()) {
                              result = payForTime(world, player, req.type(), double(left), req, resp);
                          } else {
                              result = useItem(player, req.item_id(), seconds);
                          }
                          shortenJob(world, *job, seconds);
                          resp.set_speed_up_time(seconds);  // not just the time left: the client's clock may lag
                          return result;
                      }};

// --- cancelling

rules::Resources costOf(const rules::Table<rules::UnitKind>& table, int type, int64_t num) {
    // An unknown type costs nothing, and thus brings no refund. Otherwise the cost is that of one
    // unit times the number, before any share is applied.
    const auto* unit = table.find(type);
    return unit ? unit->cost * double(num) : rules::Resources();
}

void tellRefund(World& world, Player& player, const rules::StockChange& refund) {
    std::vector<Bean> beans;
    // Bean kinds are computed as Bean::gold plus the resource code, so they must follow gold in
    // the same order as the codes from food to cash. Resources that are not part of the refund are
    // left out.
    for (int code = rules::RES_NUM::food; code <= rules::RES_NUM::cash; ++code)
        if (refund.resources[code] > 0) beans.push_back({Bean::gold + code, 0, int64_t(refund.resources[code])});
    for (const auto& [id, num] : refund.items) beans.push_back({Bean::item, id, num});
    giveRewards(world, player, beans);
}

// Refunds a cancelled construction. A new building disappears, and the client adds the refund by itself. An upgrade leaves the
// building as it was, and the refund is sent. A demolition has no refund.
void giveUpConstruction(World& world, Player& player, const msg::BuildingJob& job) {
    if (job.state() == rules::BUILD_STATUS::BUILDING_DECONSTRUCT) return;
    auto& buildings = *player.mutable_game()->mutable_buildings();
    auto building = std::ranges::find(buildings, job.building_id(), &msg::BuildingRecord::id);
    if (building == buildings.end()) return;
    double share = rules::constantShare(Constant::cancelBuilding);
    // The record still holds the level from before the job, so the cost is that of the next one.
    // For an upgrade from 4 to 5 with a share of 0.5, half the cost of level 5 comes back.
    auto refund = rules::getLevelStockChange(building->config_id(), building->level() + 1, share);
    // From here on only a new building is left, whose refund is added without telling the client.
    if (job.state() == rules::BUILD_STATUS::BUILDING_UPGRADING) return tellRefund(world, player, refund);
    changeResources(player, refund.resources);
    for (const auto& item : refund.items) addItem(player, item.id, item.num);
    // Comes last, because erasing ends the use of `building`, and the refund was worked out from
    // its kind and level.
    buildings.erase(building);
}

// Reads what the job was about from the player's time list, so it must run before forgetJob(). A
// kind that matches none of the branches gets no refund.
void refund(World& world, Player& player, int kind) {
    const auto& list = player.game().time_list();
    // Despite its name, the share is whatever the given constant says, not necessarily a half.
    auto half = [&](const rules::Resources& cost, Constant share) {
        changeResources(player, rules::wholeShare(cost, rules::constantShare(share)));
    };
    if (kind == BlockStateConfig::BUILD) giveUpConstruction(world, player, list.building_states());
    if (kind == BlockStateConfig::TRAINING_TROOPS)
        half(costOf(rules::troopConfig, list.training_state().troop_type(), list.training_state().troop_num()),
             Constant::cancelTroop);
    if (kind == BlockStateConfig::CONSTRUCTING_TRAPS)
        half(costOf(rules::trapConfig, list.training_trap_state().trap_type(), list.training_trap_state().trap_num()),
             Constant::cancelTrap);
    if (kind == BlockStateConfig::HOSPITAL) {
        // Brings the units being healed into the form getHealCost() takes. The share is the same
        // as for troops in training.
        std::vector<rules::Amount> units;
        for (const auto& unit : list.hospital_block_state().current_heal_unit()) units.push_back({unit.id(), unit.number()});
        half(rules::getHealCost(units), Constant::cancelTroop);
    }
    if (kind == BlockStateConfig::CRAFT_EQUIP) {
        changeResources(player, {.cash = double(rules::getCraftRefund(list.craft_equipment_block_state().equipment_id()))});
        // Materials come back in full, one for each entry: a material listed twice is returned
        // twice. Only the cash is reduced by a rule of its own.
        for (int material : list.craft_equipment_block_state().material_ids()) addMaterial(player, material, 1);
    }
    if (kind == BlockStateConfig::TECHNOLOGY) {
        int techId = list.research_state().tech_id();
        // The level under research is one above the level reached. If the table has no such row,
        // nothing is refunded.
        if (const auto* row = rules::getTechLevel(techId, techLevel(player, techId) + 1))
            half(row->cost, Constant::cancelResearch);
    }
}

const Handler cancel{msg::REQUEST_CANCEL_BUILDING_ID,
                     [](World& world, Player& player, const msg::CancelBuildingReq& req, msg::CancelBuildingResp&) {
                         if (!findJob(player, req.type())) return int(noJobRuns);
                         // Must precede refund() and forgetJob(), or a quest would be lost before
                         // it is refused.
                         if (rules::questKindOf(req.type())) return int(badRequest);  // quests cannot be cancelled
                         refund(world, player, req.type());
                         // Only now may the job's data go, since refund() has read it.
                         forgetJob(world, player, req.type());
                         return int(done);
                     }};

}  // namespace

}  // namespace server::jobs
