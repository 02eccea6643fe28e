// Opens the profile of a player or an alliance, or a letter to a player, above the current page.
#pragma once

#include <cstdint>
#include <string>

void openPlayerProfile(int64_t userId);
void openAllianceProfile(int64_t allianceId);
void writeMailTo(const std::string& name, int64_t userId);  // shows a notice if the player is in another kingdom
