// Anybody may read any board of his kingdom, and write on it. A player manages his own: he can answer and delete there, and an
// officer on that of his alliance where it `letsManage`.
#pragma once

#include <cstdint>

void openPersonalBoard(int64_t userId);
void openAllianceBoard(int64_t allianceId, bool letsManage = false);
