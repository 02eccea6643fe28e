// Answers the requests of the game. Each subject registers its handlers:
//
//     const Handler upgrade{msg::REQUEST_UPGRADE_BUILDING_ID,
//                           [](World& world, Player& player, const msg::UpgradeBuildingReq& req,
//                              msg::UpgradeBuildingResp& resp) { ...; return 0; }};
//
// The function returns the answer's `result`. If that is not 0, all its changes are undone. errorCode.json has the client's
// texts for these numbers.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "proto/Request.h"
#include "rules/Results.h"
#include "server/Economy.h"
#include "server/World.h"

namespace server {

using enum rules::Result;

constexpr size_t LARGEST_REQUEST = 64 << 10;  // bytes; a client's largest requests are letters and lists of mails

struct Reply {
    int result = done;
    std::string bytes;  // the serialized message, which contains the result, too
};

class Handler {
 public:
    template <class Req, class Resp, class F>
    Handler(msg::Request<Req, Resp> request, F answer) {
        add(request.id, [answer](World& world, int64_t& userId, std::string_view body) -> Reply {
            Req req;
            Resp resp;
            int result = badRequest;
            if (body.size() <= LARGEST_REQUEST && req.ParseFromArray(body.data(), int(body.size()))) {
                req.DiscardUnknownFields();  // parts of it may be stored, or sent to other players
                result = answerPlayer(world, userId, [&](Player& player) { return int(answer(world, player, req, resp)); });
            }
            if (result != done) resp.Clear();
            resp.set_result(result);
            return {result, resp.SerializeAsString()};
        });
    }

    // `userId` is the player of the connection, 0 before the login. The login sets it.
    using Raw = std::function<Reply(World&, int64_t& userId, std::string_view body)>;
    static void add(int requestId, Raw answer);
    static const Raw* find(int requestId);
    static std::vector<int> known();  // ids of all requests that have a handler

 private:
    static int answerPlayer(World& world, int64_t userId, const std::function<int(Player&)>& answer);
};

Reply plainAnswer(int result);  // an answer with nothing but the result

// Carries out a request without a connection. Commits earlier changes first, then its own if it succeeds. So timed events may
// call it, but handlers must not.
Reply act(World& world, int64_t userId, int requestId, std::string_view body);

template <class Req, class Resp>
Resp act(World& world, int64_t userId, msg::Request<Req, Resp> request, const Req& req) {
    Resp resp;
    resp.ParseFromString(act(world, userId, request.id, req.SerializeAsString()).bytes);
    return resp;
}

// Returns the full sync: all data that a client gets when it enters the game.
msg::SyncDateResp fullSyncOf(World& world, Player& player);

}  // namespace server
