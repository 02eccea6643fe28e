// Saves how far a player has come in the tutorial, which is run by the client.
#include "proto/common.pb.h"
#include "proto/requests/User.h"
#include "rules/Guide.h"
#include "server/Handler.h"

namespace server::tutorial {

namespace {

// Bits are added and never removed, so repeated or late requests do no harm: 1 and 4 make 5, and
// another 4 leaves 5.
void addToMask(Player& player, int seen) {
    auto& info = *player.mutable_game()->mutable_user_info();
    info.set_fresh_mask(info.fresh_mask() | seen);
}

const Handler step{msg::REQUEST_SYNC_FRESHSTATE, [](World&, Player& player, const msg::SetFreshStateReq& req, msg::CommonResp&) {
                       const auto* row = rules::guideConfig.find(req.fresh_state());
                       // The end of the tutorial is accepted without a row of its own, which is
                       // why `row` is checked again below.
                       if (!row && req.fresh_state() != rules::TUTORIAL_OVER) return badRequest;
                       player.mutable_game()->mutable_user_info()->set_fresh_state(req.fresh_state());
                       // The server sets this bit itself on reaching the step; the request for the
                       // mask below cannot.
                       if (row && row->mapMove == "findBarrack") addToMask(player, rules::WAR_FACTORY_SEEN);
                       return done;
                   }};

const Handler mask{msg::REQUEST_SYNC_FRESHMASK, [](World&, Player& player, const msg::SetFreshMaskReq& req, msg::CommonResp&) {
                       // Other bits from the client are dropped, and the answer is still a
                       // success.
                       addToMask(player, req.fresh_mask() & rules::RESEARCH_SEEN);
                       return done;
                   }};

}  // namespace

}  // namespace server::tutorial
