// Members of an alliance in a list, each under the title of his rank. All five titles stand, whether anybody holds the rank or
// not.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/TableView.h"

namespace msg {
class PlayerInfo;
}

class Pushes;

// Asks who the members are, now and whenever that may have changed. `show` puts them into the list.
void followMembers(Pushes& pushes, engine::TableView& list, int64_t allianceId,
                   std::function<void(const std::vector<msg::PlayerInfo>& members)> show);

// It may be filled anew after every change: the list stays where it is scrolled to, and a finger on whom it rests. `fill` sets
// all it ever changes.
void listByRank(engine::TableView& list, std::vector<msg::PlayerInfo> members, std::string cellLayout,
                std::function<void(engine::Node& cell, const msg::PlayerInfo& member)> fill);
