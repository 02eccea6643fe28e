// Opens message boards. Every player can read all boards of the kingdom, and write on them. Players can also answer and delete
// the posts on their own board. Officers can do so on the board of their alliance if `letsManage` is true.
#pragma once

#include <cstdint>

void openPersonalBoard(int64_t userId);
void openAllianceBoard(int64_t allianceId, bool letsManage = false);
