// Alliances: who they are.
#include "proto/alliance.pb.h"
#include "server/Answer.h"

namespace server {

namespace {

// An alliance is what its members say of it.
msg::AllianceInfo allianceOf(World& world, int64_t id) {
    constexpr int LEADER = 5;
    msg::AllianceInfo alliance;
    // Walks all players on each request and adds up power and head count as it goes. If nobody
    // carries the id, the message comes back empty, with its own id still 0.
    for (auto& [userId, player] : world.all()) {
        const auto& info = player.game().user_info();
        const auto& membership = info.user_alliance_info();
        if (membership.id() != id) continue;
        alliance.set_id(id);
        alliance.set_name(membership.name());
        alliance.set_abbr(membership.abbr());
        alliance.set_power(alliance.power() + info.power());
        alliance.set_member_num(alliance.member_num() + 1);
        if (membership.level() != LEADER) continue;
        alliance.set_leader_id(userId);
        alliance.set_leader_name(info.name());
    }
    return alliance;
}

const Answer query{msg::REQUEST_QUERY_ALLIANCE,
                   [](World& world, Player&, const msg::QueryAllianceReq& req, msg::QueryAllianceResp& resp) {
                       auto alliance = allianceOf(world, req.alliance_id());
                       // Players without an alliance carry id 0, so a request for 0 would
                       // otherwise lump them together as one alliance. An id that nobody carries
                       // leaves the list empty, and the answer is still done.
                       if (req.alliance_id() && alliance.id()) *resp.add_alliances() = alliance;
                       return int(done);
                   }};

}  // namespace

}  // namespace server
