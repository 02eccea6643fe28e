// Requests the statistics in a player's profile, and changes the announcement there.
#pragma once

#include <cstdint>

#include "game/Core/Expiring.h"
#include "game/Profile/ProfileStats.h"

namespace ProfileHelper {

// The player's own profile has two more sections, from local data: buffs and power.
void QueryUserStatus(ExpiringCallback<std::vector<ProfileStat>> done, int64_t userId, ExpiringCallback<int> failed);

void changeUserAnnouncement(const std::string& text);

}  // namespace ProfileHelper
