// How the server answers a request. Each file in answers/ adds those of its subject:
//
//     const Handler upgrade{msg::REQUEST_UPGRADE_BUILDING_ID, [](World& world, Player& player, const msg::UpgradeBuildingReq&
//     req,
//                                                               msg::UpgradeBuildingResp& resp) { ...; return 0; }};
//
// What it gives back becomes the answer's `result`. If that is not 0, nothing that it changed stays changed, and the player reads
// what errorCode.json says of the number.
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

constexpr size_t LARGEST_REQUEST = 64 << 10;  // bytes; the longest that a client sends are letters and lists of mails

struct Reply {
    int result = done;
    std::string bytes;  // the message, which contains the result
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
                req.DiscardUnknownFields();  // a part of it may be kept, and told to others
                result = answerPlayer(world, userId, [&](Player& player) { return int(answer(world, player, req, resp)); });
            }
            if (result != done) resp.Clear();
            resp.set_result(result);
            return {result, resp.SerializeAsString()};
        });
    }

    // `userId` is that of the connection, 0 before the login; an answer may set it.
    using Raw = std::function<Reply(World&, int64_t& userId, std::string_view body)>;
    static void add(int requestId, Raw answer);
    static const Raw* find(int requestId);
    static std::vector<int> known();  // the requests that have one

 private:
    static int answerPlayer(World& world, int64_t userId, const std::function<int(Player&)>& answer);
};

Reply plainAnswer(int result);  // that says nothing else

// A request that comes over no line: of a simulated player, a scenario or a test. It is a change of its own, kept or undone as a
// whole, so an event may use it and an answer may not.
Reply act(World& world, int64_t userId, int requestId, std::string_view body);

template <class Req, class Resp>
Resp act(World& world, int64_t userId, msg::Request<Req, Resp> request, const Req& req) {
    Resp resp;
    resp.ParseFromString(act(world, userId, request.id, req.SerializeAsString()).bytes);
    return resp;
}

// Everything that a player's client is told when it enters the game.
msg::SyncDateResp everythingOf(World& world, Player& player);

}  // namespace server
