// Searches for players and alliances by name, page by page, for a `PagedList`; and the bar to type the name.
#pragma once

#include <string>

#include "game/Common/PagedList.h"
#include "proto/alliance.pb.h"
#include "proto/player.pb.h"

namespace Searches {

PagedList<msg::PlayerInfo>::Ask players(const std::string& name, int64_t exceptUserId = 0);

PagedList<msg::AllianceInfo>::Ask alliances(const std::string& name);  // an empty name finds all of the kingdom

// Sets up allianceSearchPanel.lyt. If the name is too short, a note below the box says so. `cleared` runs when the box has become
// empty.
void setupBar(engine::Node& bar, std::function<void(const std::string& name)> search, std::function<void()> cleared = {});

constexpr size_t SHORTEST_SEARCH = 3;
bool isTooShort(const std::string& name);

}  // namespace Searches
