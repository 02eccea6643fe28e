// Lists the members of an alliance under the titles of their ranks. All five titles are shown, even those without members.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/TableView.h"

namespace msg {
class PlayerInfo;
}

class Pushes;

// Loads the members, now and whenever they may have changed. `show` puts them into the list.
void followMembers(Pushes& pushes, engine::TableView& list, int64_t allianceId,
                   std::function<void(const std::vector<msg::PlayerInfo>& members)> show);

// Fills the list. It can be called again after every change: the scroll position and a touch on a member stay. As cells are
// reused, `fill` must set everything that it ever changes.
void listByRank(engine::TableView& list, std::vector<msg::PlayerInfo> members, std::string cellLayout,
                std::function<void(engine::Node& cell, const msg::PlayerInfo& member)> fill);
