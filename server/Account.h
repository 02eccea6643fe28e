// How the server knows a player again: by his password, or by the token that his client got at the last login. Only hashes of
// both are kept.
#pragma once

#include <string>
#include <string_view>

#include "server/World.h"

namespace server {

std::string randomText();  // nobody guesses it

void setPassword(Player& player, std::string_view password);
bool hasPassword(const Player& player, std::string_view password);

using OnLogin = Listener<struct Login, World&, Player&>;  // he enters the game, or comes back after his line broke

// The way into the game, from now on the only one.
std::string issueToken(Player& player);
bool hasToken(const Player& player, std::string_view token);

// The token by which the phone's own login knows him: the first one counts.
bool hasSdkToken(Player& player, std::string_view token);
// For a player who has none of his own. It is the same each time: he may not have heard of it the first time.
std::string passwordOf(std::string_view sdkToken);

}  // namespace server
