/*
 * Maps each request id to its handler; adding a second handler for an id replaces the first.
 */
#include "server/Answer.h"

#include <map>

namespace server {

namespace {
std::map<int, Answer::Raw>& answers() {
    // Created on first use, because `Answer` constants in other files may register before this
    // file's own globals exist.
    static std::map<int, Answer::Raw> all;
    return all;
}
}  // namespace

void Answer::add(int requestId, Raw answer) { answers()[requestId] = std::move(answer); }

const Answer::Raw* Answer::find(int requestId) {
    auto found = answers().find(requestId);
    return found == answers().end() ? nullptr : &found->second;
}

}  // namespace server
