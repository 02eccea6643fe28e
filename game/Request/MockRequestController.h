// Answers chosen requests without a server, for development and for tests.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "proto/Request.h"

namespace MockRequestController {

using Answer = std::function<std::string(std::string_view body)>;

void respond(int requestId, Answer answer);  // for all later requests; an empty `answer` leaves them to the server again
Answer answerOf(int requestId);              // empty if the server answers

template <class Req, class Resp>
void respond(msg::Request<Req, Resp> request, std::type_identity_t<std::function<Resp(const Req&)>> answer) {
    respond(request.id, [answer = std::move(answer)](std::string_view body) {
        Req req;
        req.ParseFromArray(body.data(), int(body.size()));
        return answer(req).SerializeAsString();
    });
}

}  // namespace MockRequestController
