// Answers chosen requests without a server: for development, and for tests of what the game makes of an answer.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "proto/Request.h"

namespace MockRequestController {

using Answer = std::function<std::string(std::string_view body)>;

void respond(int requestId, Answer answer);  // from now on; an empty one leaves the request to the server again
Answer answerOf(int requestId);              // empty for requests that go to the server

template <class Req, class Resp>
void respond(msg::Request<Req, Resp> request, std::type_identity_t<std::function<Resp(const Req&)>> answer) {
    respond(request.id, [answer = std::move(answer)](std::string_view body) {
        Req req;
        req.ParseFromArray(body.data(), int(body.size()));
        return answer(req).SerializeAsString();
    });
}

}  // namespace MockRequestController
