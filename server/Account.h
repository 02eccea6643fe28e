// Authenticates players by password, by the token of their last login, or by a platform account. Only hashes of
// passwords and tokens are stored.
#pragma once

#include <string>
#include <string_view>

#include "server/World.h"

namespace server {

std::string randomText();  // 128 random bits in hexadecimal

void setPassword(Player& player, std::string_view password);
bool hasPassword(const Player& player, std::string_view password);

using OnLogin = Listener<struct Login, World&, Player&>;  // a player enters the game, or reconnects

// Returns a new token for entering the game. The player's former one becomes invalid.
std::string issueToken(Player& player);
bool hasToken(const Player& player, std::string_view token);

// Checks the token of a login with a platform account. The first token of a player stays the valid one.
bool hasSdkToken(Player& player, std::string_view token);
// Derives a password from the token, for players who have not chosen one. A repeated request gets the same one.
std::string passwordOf(std::string_view sdkToken);

}  // namespace server
