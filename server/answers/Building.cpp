// Construction: pays for a level and lets it take its time.
#include <algorithm>

#include "proto/building.pb.h"
#include "rules/Buildings.h"
#include "server/Answer.h"
#include "server/Jobs.h"
#include "server/Stocks.h"

namespace server {

namespace {

const Answer upgrade{msg::REQUEST_UPGRADE_BUILDING_ID,
                     [](World& world, Player& player, const msg::UpgradeBuildingReq& req, msg::UpgradeBuildingResp& resp) {
                         const auto& all = player.game().buildings();
                         auto building =
                             std::find_if(all.begin(), all.end(), [&](auto& record) { return record.pos_id() == req.pos_id(); });
                         if (building == all.end()) return int(badRequest);
                         if (findJob(player, rules::BlockStateConfig::BUILD)) return int(jobRuns);
                         int kind = building->config_id(), level = building->level() + 1;
                         const auto* next = rules::getBuildingInfoByLevel(kind, level);
                         if (!next) return int(highestLevel);
                         if (!pay(player, rules::getLevelBooking(kind, level, -1).resources)) return int(tooFewResources);
                         auto& job = *player.mutable_game()->mutable_time_list()->mutable_building_states();
                         job.set_building_id(building->id());
                         job.set_pos_id(building->pos_id());
                         job.set_state(rules::BUILD_STATUS::BUILDING_UPGRADING);
                         *job.mutable_block_state() = startJob(world, rules::getBuildingTime(kind, level, 0));
                         *resp.mutable_building() = *building;
                         *resp.mutable_building_state() = job;
                         return int(done);
                     }};

}  // namespace

}  // namespace server
