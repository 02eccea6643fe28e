/*
 * Maps request ids to answers; the latest respond() wins, and a stored empty function reads the
 * same as none.
 */
#include "game/Request/MockRequestController.h"

#include <map>

namespace MockRequestController {

namespace {
std::map<int, Answer> responses;
}

void respond(int requestId, Answer answer) { responses[requestId] = std::move(answer); }

Answer answerOf(int requestId) {
    auto found = responses.find(requestId);
    return found == responses.end() ? Answer() : found->second;
}

}  // namespace MockRequestController
