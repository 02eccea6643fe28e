// The players whom the player has blocked. The client drops their new chat messages; the server rejects their mail.
#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "game/Core/Expiring.h"

namespace ChatHelper {

struct Blocked {
    int64_t userId = 0;
    std::string userName, allianceName;
};

const std::map<int64_t, Blocked>& getBlackList();
bool isBlacked(int64_t userId);
void forgetBlackList();  // call it when the player leaves the game

// Loads the list. After an error, `done` runs, too, and then `failed`.
void requestGetBlackList(bool silent, ExpiringCallback<> done, ExpiringCallback<int> failed = {});
void askToBlock(const Blocked& player);
void requestRemoveBlackList(int64_t userId, ExpiringCallback<> done);

}  // namespace ChatHelper
