// Players and alliances by name, page by page, for a `PagedList`; and the bar in which the name is typed.
#pragma once

#include <string>

#include "game/Common/PagedList.h"
#include "proto/alliance.pb.h"
#include "proto/player.pb.h"

namespace Searches {

PagedList<msg::PlayerInfo>::Ask players(std::string name);

// Without a name, all of the kingdom. `applied` hears of those on each page to which the player has applied.
PagedList<msg::AllianceInfo>::Ask alliances(std::string name, std::function<void(int64_t allianceId)> applied = {});

// allianceSearchPanel.lyt. A text that is too short to look for is refused below the box.
void setupBar(engine::Node& bar, std::function<void(const std::string& name)> search);

constexpr size_t SHORTEST_SEARCH = 3;

}  // namespace Searches
