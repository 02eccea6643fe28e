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
    if (slot->unlock > maxLevel(player, rules::BUILDING_ID_STRONG_HOLD)) return false;
    if ((slot->buildType == "URBAN") != (building->buildingType == 1)) return false;
    const auto& all = player.game().buildings();
    return !building->isUnique || std::none_of(all.begin(), all.end(), [kind](auto& other) { return other.config_id() == kind; });
}

int payFor(Player& player, int kind, int level) {
    if (!rules::enoughBuildingLv(kind, level, [&](int id) { return maxLevel(player, id); })) return requirementsMissing;
    auto cost = rules::getLevelBooking(kind, level, -1);
    if (!pay(player, cost.resources)) return tooFewResources;
    for (const auto& item : cost.items)
        if (!addItem(player, item.id, item.num)) return tooFewItems;
    return done;
}

const Answer upgrade{
    msg::REQUEST_UPGRADE_BUILDING_ID,
    [](World& world, Player& player, const msg::UpgradeBuildingReq& req, msg::UpgradeBuildingResp& resp) {
        if (findJob(player, rules::BlockStateConfig::BUILD)) return int(jobRuns);
        auto& all = *player.mutable_game()->mutable_buildings();
        auto found = std::find_if(all.begin(), all.end(), [&](auto& building) { return building.pos_id() == req.pos_id(); });
        int state = req.deconstruct() ? BUILD_STATUS::BUILDING_DECONSTRUCT : BUILD_STATUS::BUILDING_UPGRADING;
        if (found == all.end()) {
            if (req.deconstruct() || req.instant() || !mayStand(player, req.build_config_id(), req.pos_id())) return int(badRequest);
            auto& building = *all.Add();
            building.set_id(world.newBuildingId());
            building.set_config_id(req.build_config_id());
            building.set_pos_id(req.pos_id());
            building.set_level(rules::LV_MIN);
            found = all.end() - 1;
            state = BUILD_STATUS::BUILDING_BUILDING;
        }

        int kind = found->config_id(), level = found->level() + (req.deconstruct() ? 0 : 1);
        const auto* row = rules::getBuildingInfoByLevel(kind, level);
        if (!row) return int(highestLevel);
        double seconds = rules::getBuildingTime(kind, level, 0);
        if (req.deconstruct()) {
            if (!rules::buildingList.at(kind).canDestruct) return int(badRequest);
            seconds = row->destructTime();
        } else if (int refused = payFor(player, kind, level)) {
            return refused;
        }
        // For gold it is a job like any other, which takes no time.
        if (req.instant()) {
            if (!payGold(player, rules::upgradeTimeToGold(rules::MathCeil(seconds)))) return int(tooLittleGold);
            seconds = 0;
        }

        auto& job = *player.mutable_game()->mutable_time_list()->mutable_building_states();
        job.set_building_id(found->id());
        job.set_pos_id(found->pos_id());
        job.set_state(state);
        *job.mutable_block_state() = startJob(world, seconds);
        *resp.mutable_building() = *found;
        if (!req.instant()) *resp.mutable_building_state() = job;
        return int(done);
    }};

}  // namespace

}  // namespace server
