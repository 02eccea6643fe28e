// How the server answers a request. Each file in answers/ adds those of its subject:
//
//     const Answer upgrade{msg::REQUEST_UPGRADE_BUILDING_ID, [](World& world, Player& player, const msg::UpgradeBuildingReq& req,
//                                                               msg::UpgradeBuildingResp& resp) { ...; return 0; }};
//
// What it gives back becomes the answer's `result`. If that is not 0, nothing that it changed stays changed.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "proto/Requests.h"
#include "server/Economy.h"
#include "server/World.h"

namespace server {

// Results that more than one subject uses.
enum Result {
    done = 0,
    jobRuns = 100,
    noJobRuns = 101,
    notYetFree = 102,
    requirementsMissing = 302,
    loginRefused = 500,
    highestLevel = 502,
    tooFewResources = 503,
    tooFewItems = 1000,
    tooLittleGold = 1001,
    badRequest = 2,
    serverError = 2147483647,
};

class Answer {
 public:
    template <class Req, class Resp, class F>
    Answer(msg::Request<Req, Resp> request, F answer) {
        add(request.id, [answer](World& world, int64_t& userId, std::string_view body) -> std::string {
            Req req;
            Resp resp;
            int result = badRequest;
            world.settle();
            Player* player = world.player(userId);
            if (player && req.ParseFromArray(body.data(), int(body.size()))) {
                produce(*player, world.now());
                result = answer(world, *player, req, resp);
            }
            if (result != done) resp.Clear();
            resp.set_result(result);
            return resp.SerializeAsString();
        });
    }

    // `userId` is that of the connection, 0 before the login; an answer may set it.
    using Raw = std::function<std::string(World&, int64_t& userId, std::string_view body)>;
    static void add(int requestId, Raw answer);
    static const Raw* find(int requestId);
};

}  // namespace server
