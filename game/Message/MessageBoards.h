// Every player can read all message boards of the kingdom, and write on them. Players also answer and delete posts on their own
// board. Officers do so on the board of their alliance, if `letsManage` is true.
#pragma once

#include <cstdint>

void openPersonalBoard(int64_t userId);
void openAllianceBoard(int64_t allianceId, bool letsManage = false);
