// Where a name leads: the profile of a player, and that of an alliance. Each opens over whatever is shown.
#pragma once

#include <cstdint>

void openPlayerProfile(int64_t userId);
void openAllianceProfile(int64_t allianceId);
