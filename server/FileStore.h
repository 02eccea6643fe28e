// The static files that the game fetches: news, updates, which version is the newest, and whether the servers are open.
#pragma once

#include <string>

namespace server {

// Replaces what is found at a path, such as "/valdrun/released/allServerStatus/serverStatus_1"; nothing, if it is empty.
void publish(const std::string& path, std::string content);

// The files of a folder become the newest version of the game, signed with the key that this checkout made for itself. False,
// when there is no key.
bool release(const std::string& version, const std::string& folder);

}  // namespace server
