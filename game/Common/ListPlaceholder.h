// What stands where the rows of a list are to come: that they are on their way, or that they have not come, with another try. It
// also stands on a page whose whole content is to come.
#pragma once

#include <functional>

#include "engine/Node.h"

namespace ListPlaceholder {

engine::Ref<engine::Node> loading(engine::Size room);
engine::Ref<engine::Node> failed(engine::Size room, std::function<void()> again);
void show(engine::Node& list, engine::Ref<engine::Node> placeholder);  // in place of the list's content

// For a list or a page that one request fills: what that does when it fails.
//
//     sendRequest(msg::REQUEST_LEADER_BOARD, req, {.onView = whileOpen(show), .onError = ListPlaceholder::orRetry(list, [this] {
//     ask();
//     })});
std::function<void(int result)> orRetry(engine::Node& list, std::function<void()> again);

}  // namespace ListPlaceholder
