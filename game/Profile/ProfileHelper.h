// What a player's profile says in figures, and the line that he has others read there.
#pragma once

#include <cstdint>

#include "game/Profile/ProfileStats.h"

namespace ProfileHelper {

// The sections of his profile. The player's own has two more, from what the device knows: his buffs and his power.
void QueryUserStatus(std::function<void(std::vector<ProfileStat>)> done, int64_t userId, std::function<void(int result)> failed);

void changeUserAnnouncement(const std::string& text);

}  // namespace ProfileHelper
