// Lists the members of an alliance under the titles of all five ranks.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/TableView.h"
#include "game/Core/Expiring.h"

namespace msg {
class PlayerInfo;
}

class Pushes;

// Loads the members now, and again after the events of `AllianceRequest::whenStale`. `show` puts them into the list.
void followMembers(Pushes& pushes, engine::TableView& list, int64_t allianceId,
                   ExpiringCallback<const std::vector<msg::PlayerInfo>&> show);

// Call it after every change: it keeps the scroll position and touches in progress. Cells are reused, so `fill` must set
// everything that it ever changes.
void listByRank(engine::TableView& list, std::vector<msg::PlayerInfo> members, std::string cellLayout,
                std::function<void(engine::Node& cell, const msg::PlayerInfo& member)> fill);
