// Where a name leads: the profile of a player or an alliance, or a letter. Each opens over whatever is shown.
#pragma once

#include <cstdint>
#include <string>

void openPlayerProfile(int64_t userId);
void openAllianceProfile(int64_t allianceId);
void writeMailTo(const std::string& name, int64_t userId);  // says so when he lives in another kingdom
