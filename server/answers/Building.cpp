// Construction: pays for a level, lets it take its time, and raises the building when that is over.
#include <algorithm>

#include "proto/building.pb.h"
#include "proto/sync.pb.h"
#include "rules/Buildings.h"
#include "rules/Numbers.h"
#include "server/Answer.h"

namespace server {

namespace {

msg::BuildingRecord* at(Player& player, int posId) {
    auto& all = *player.mutable_game()->mutable_buildings();
    auto found = std::find_if(all.begin(), all.end(), [posId](const msg::BuildingRecord& b) { return b.pos_id() == posId; });
    return found == all.end() ? nullptr : &*found;
}

const msg::BuildingJob& job(const Player& player) { return player.game().time_list().building_states(); }

double due(const Player& player) {
    const auto& time = job(player).block_state();
    return job(player).building_id() ? double(time.start_time() + time.duration() - time.speed_up_time()) : 0;
}

void settle(World&, Player& player) {
    if (auto* building = at(player, job(player).pos_id())) {
        building->set_level(building->level() + 1);
        auto& info = *player.mutable_game()->mutable_user_info();
        if (auto* row = rules::getBuildingInfoByLevel(building->config_id(), building->level())) info.set_power(info.power() + row->power);
    }
    player.mutable_game()->mutable_time_list()->clear_building_states();
}

const Upkeep construction{due, settle};

bool pay(msg::UserInfo& info, const rules::Resources& cost) {
    rules::Resources stock{double(info.food()), double(info.wood()), double(info.oil()), double(info.steel()), double(info.cash())};
    stock += cost;
    if (std::min({stock.food, stock.wood, stock.oil, stock.steel, stock.cash}) < 0) return false;
    info.set_food(rules::MathFloor(stock.food));
    info.set_wood(rules::MathFloor(stock.wood));
    info.set_oil(rules::MathFloor(stock.oil));
    info.set_steel(rules::MathFloor(stock.steel));
    info.set_cash(rules::MathFloor(stock.cash));
    return true;
}

const Answer upgrade{msg::REQUEST_UPGRADE_BUILDING_ID, [](World& world, Player& player, const msg::UpgradeBuildingReq& req, msg::UpgradeBuildingResp& resp) {
    auto* building = at(player, req.pos_id());
    if (!building) return int(badRequest);
    if (job(player).building_id()) return int(jobRuns);
    const auto* next = rules::getBuildingInfoByLevel(building->config_id(), building->level() + 1);
    if (!next) return int(highestLevel);
    if (!pay(*player.mutable_game()->mutable_user_info(), rules::getLevelBooking(building->config_id(), building->level() + 1, -1).resources)) return int(tooFewResources);
    auto& state = *player.mutable_game()->mutable_time_list()->mutable_building_states();
    state.set_building_id(building->id());
    state.set_pos_id(building->pos_id());
    state.set_state(2);
    state.mutable_block_state()->set_start_time(int64_t(world.now()));
    state.mutable_block_state()->set_duration(next->time);
    *resp.mutable_building() = *building;
    *resp.mutable_building_state() = state;
    return int(done);
}};

}  // namespace

}  // namespace server
