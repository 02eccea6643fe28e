// Requests of a client that enters the game: the server's time, and all data of its player.
#include "proto/requests/Sync.h"
#include "proto/sync.pb.h"
#include "server/Account.h"
#include "server/Handler.h"
#include "server/Map.h"
#include "server/Players.h"
#include "server/social/Social.h"

namespace server::sync {

namespace {

// Needs no login: neither the user id nor the body is used.
Reply time(World& world, int64_t&, std::string_view) {
    msg::SyncTimeResp resp;
    resp.set_result(done);
    resp.set_time(int64_t(world.now()));
    return {done, resp.SerializeAsString()};
}

Reply sync(World& world, int64_t& userId, std::string_view body) {
    msg::SyncDataReq req;
    msg::SyncDateResp resp;
    req.ParseFromArray(body.data(), int(body.size()));
    world.settle();
    Player* player = world.editPlayer(req.user_id());
    if (player && hasToken(*player, req.token())) {
        // These steps come before fullSyncOf, so that what they change is part of the answer.
        stopWatching(idOf(*player));
        bindSocial(world, *player, req.social_flatform_id(), req.social_photo_url());
        OnLogin::tell(world, *player);
        // Replaces the whole message, so the result must be set afterwards.
        resp = fullSyncOf(world, *player);
        // Set only after the token was accepted; a refused login leaves the caller's id as it was.
        userId = resp.user_info().id();
        resp.set_result(done);
    } else {
        resp.set_result(loginRefused);
    }
    return {resp.result(), resp.SerializeAsString()};
}

// The variable exists to run both calls at program start. They are added by plain id, because they
// take the raw body and the user id instead of a player.
const bool known = (Handler::add(msg::REQUEST_SYNC_TIME.id, time), Handler::add(msg::REQUEST_SYNC_ID.id, sync), true);

}  // namespace

}  // namespace server::sync
