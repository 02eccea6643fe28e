// The static files that the game downloads: news, updates, the newest version's number, and the state of the servers.
#pragma once

#include <string>

namespace server {

// Sets the file at a path, such as "/valdrun/released/allServerStatus/serverStatus_1". With empty content, the path answers 404.
void publish(const std::string& path, std::string content);

// Publishes the files of a folder as the newest version of the game, signed with this checkout's own key. Returns false if they
// could not be signed.
bool release(const std::string& version, const std::string& folder);

}  // namespace server
