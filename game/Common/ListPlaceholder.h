// The placeholder of a list or a page that is loading, or that failed to load and offers a retry.
#pragma once

#include <functional>

#include "engine/Node.h"
#include "game/Core/Expiring.h"

namespace ListPlaceholder {

engine::Ref<engine::Node> loading(engine::Size room);
engine::Ref<engine::Node> failed(engine::Size room, std::function<void()> again);
void show(engine::Node& list, engine::Ref<engine::Node> placeholder);  // hides the list's rows

// Returns the error handler for the request that fills a list or a page: it shows a placeholder with a retry button, unless
// the list has rows.
//
//     sendRequest(msg::REQUEST_LEADER_BOARD, req, {.onView = whileOpen(show), .onError = ListPlaceholder::orRetry(list, again)});
ExpiringCallback<int> orRetry(engine::Node& list, std::function<void()> again);

}  // namespace ListPlaceholder
