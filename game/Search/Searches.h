// Players and alliances by name, page by page, for a `PagedList`; and the bar in which the name is typed.
#pragma once

#include <string>

#include "game/Common/PagedList.h"
#include "proto/alliance.pb.h"
#include "proto/player.pb.h"

namespace Searches {

PagedList<msg::PlayerInfo>::Ask players(const std::string& name, int64_t exceptUserId = 0);

PagedList<msg::AllianceInfo>::Ask alliances(const std::string& name);  // without one, all of the kingdom

// allianceSearchPanel.lyt. A text that is too short to look for is refused below the box. `cleared` runs when nothing is left
// there.
void setupBar(engine::Node& bar, std::function<void(const std::string& name)> search, std::function<void()> cleared = {});

constexpr size_t SHORTEST_SEARCH = 3;
bool isTooShort(const std::string& name);

}  // namespace Searches
