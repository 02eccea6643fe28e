// Marches that are sped up on their way.
#include <algorithm>

#include "proto/march.pb.h"
#include "rules/Marches.h"
#include "server/Answer.h"
#include "server/Stocks.h"

namespace server {

namespace {

enum { tooFewItems = 1000, notThisMarch = 1120 };

const Answer speedUp{msg::REQUEST_MATCH_SPEEDUP_ID,
                     [](World& world, Player& player, const msg::SpeedUpMarchReq& req, msg::SpeedUpMarchResp& resp) {
                         auto& marches = *player.mutable_game()->mutable_troop_info()->mutable_march_info();
                         auto march = std::find_if(marches.begin(), marches.end(),
                                                   [&](auto& march) { return march.march_id() == req.march_id(); });
                         if (march == marches.end() || march->march_type() > rules::MARCH_ATTACK) return int(notThisMarch);
                         const auto* item = std::find_if(std::begin(rules::marchSpeedUps), std::end(rules::marchSpeedUps),
                                                         [&](auto& item) { return item.itemId == req.item_id(); });
                         if (item == std::end(rules::marchSpeedUps)) return int(badRequest);
                         if (!addItem(player, item->itemId, -1) && !(item->gold && payGold(player, item->gold)))
                             return int(tooFewItems);

                         // The figure keeps its place and moves faster from there.
                         double left = double(march->start_time() + march->duration() - march->speed_up()) - world.now();
                         march->set_speed_up(march->speed_up() + int64_t(std::max(0., left) * item->share));
                         double slower = 1 - item->share, multiply = march->has_multiply() ? march->multiply() : 1;
                         march->set_multiply(slower > 0 ? multiply * slower : multiply);
                         resp.set_speed_up(march->speed_up());
                         resp.set_multiply(march->multiply());
                         resp.set_start_time(march->start_time());
                         return int(done);
                     }};

}  // namespace

}  // namespace server
