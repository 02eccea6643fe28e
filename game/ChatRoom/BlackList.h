// The players whom the player has blocked. The client drops their new chat messages; the server rejects their mail.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

namespace ChatHelper {

struct Blocked {
    int64_t userId = 0;
    std::string userName, allianceName;
};

const std::map<int64_t, Blocked>& getBlackList();
bool isBlacked(int64_t userId);
void forgetBlackList();  // call it when the player leaves the game

// Loads the list. After an error, `done` runs, too, and then `failed`.
void requestGetBlackList(
    bool silent, std::function<void()> done, std::function<void(int result)> failed = [](int) {});
void askToBlock(const Blocked& player);
void requestRemoveBlackList(int64_t userId, std::function<void()> done);

}  // namespace ChatHelper
