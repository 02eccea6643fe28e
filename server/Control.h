// Orders of a scenario to the server, a line each.
#pragma once

#include <string>

namespace server {

class Server;
class World;

// Gives back "ok", with what was asked for behind it, or "no" with the reason.
std::string control(World& world, Server& server, const std::string& line);

}  // namespace server
