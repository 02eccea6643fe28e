// Marches that are sped up on their way.
#include <algorithm>

#include "proto/Notifies.h"
#include "proto/Rows.h"
#include "proto/map.pb.h"
#include "proto/march.pb.h"
#include "proto/push.pb.h"
#include "rules/Marches.h"
#include "server/Answer.h"
#include "server/Items.h"

namespace server {

namespace {

enum { notThisMarch = 1120 };

int64_t arrivalOf(const msg::MarchInfo& march) { return march.start_time() + march.duration() - march.speed_up(); }

// Corrects what a radar says of a march, and notes what it has corrected.
void correct(msg::Rows<msg::RadarEntry>& warnings, const Player& owner, const msg::MarchInfo& march,
             msg::Rows<msg::RadarEntry>& corrected) {
    for (auto& warning : warnings) {
        auto& seen = *warning.mutable_scount_base_message();
        if (seen.march_id() != march.march_id() || seen.hero_name() != owner.game().user_info().name()) continue;
        seen.set_end_time(arrivalOf(march));
        *corrected.Add() = warning;
    }
}

// Tells those who see the march on the map, and those whose radar has it.
void tellOthers(World& world, const Player& owner, const msg::MarchInfo& march) {
    msg::NotifyMessageResp seen;
    *seen.add_modify_march_infos() = march;
    for (const auto& [id, other] : world.all()) {
        if (&other == &owner) continue;
        world.push(id, msg::REQUEST_NOTIFY_ID::COMMON_ID.id, seen);
        if (other.game().troop_info().defends().empty() && other.game().troop_info().conflicts().empty()) continue;
        auto& radar = *world.player(id)->mutable_game()->mutable_troop_info();
        msg::UserNotifyMessageResp news;
        correct(*radar.mutable_defends(), owner, march, *news.mutable_modify_defends());
        correct(*radar.mutable_conflicts(), owner, march, *news.mutable_modify_conflict_marches());
        if (news.ByteSizeLong()) world.push(id, msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
    }
}

const Answer speedUp{msg::REQUEST_MATCH_SPEEDUP_ID,
                     [](World& world, Player& player, const msg::SpeedUpMarchReq& req, msg::SpeedUpMarchResp& resp) {
                         auto& marches = *player.mutable_game()->mutable_troop_info()->mutable_march_info();
                         auto march = std::find_if(marches.begin(), marches.end(),
                                                   [&](auto& march) { return march.march_id() == req.march_id(); });
                         if (march == marches.end() || march->march_type() > rules::MARCH_ATTACK) return int(notThisMarch);
                         double left = double(arrivalOf(*march)) - world.now();
                         if (left <= 0) return int(notThisMarch);
                         const auto* item = &rules::getItem(req.item_id());
                         if (item->kind != rules::Item::Kind::marchSpeedUp) return int(badRequest);
                         if (int refused = spendItem(player, req.item_id())) return refused;

                         // The figure keeps its place and moves faster from there.
                         march->set_speed_up(march->speed_up() + int64_t(left * item->share()));
                         double slower = 1 - item->share(), multiply = march->has_multiply() ? march->multiply() : 1;
                         march->set_multiply(slower > 0 ? multiply * slower : multiply);
                         resp.set_speed_up(march->speed_up());
                         resp.set_multiply(march->multiply());
                         resp.set_start_time(march->start_time());
                         tellOthers(world, player, *march);
                         return int(done);
                     }};

}  // namespace

}  // namespace server
