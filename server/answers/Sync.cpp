// The clock and the whole of a player's game.
#include "proto/sync.pb.h"
#include "server/Answer.h"

namespace server {

namespace {

const Answer sync{msg::REQUEST_SYNC_ID, [](World&, Player& player, const msg::SyncDataReq&, msg::SyncDateResp& resp) {
    resp = player.game();
    return int(done);
}};

const Answer time{msg::REQUEST_SYNC_TIME, [](World& world, Player&, const msg::SyncTimeReq&, msg::SyncTimeResp& resp) {
    resp.set_time(int64_t(world.now()));
    return int(done);
}};

}  // namespace

}  // namespace server
