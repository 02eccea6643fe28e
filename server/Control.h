// Commands from a scenario to the server, one per line. Control.cpp has the general ones.
#pragma once

#include <istream>
#include <string>

namespace server {

class Server;
class World;

// Registers a command of one subject. `run` reads the arguments, and returns an error message, or "" on success.
struct Command {
    using Run = std::string (*)(World&, std::istream& words);
    Command(const std::string& name, Run run);
};

// Runs a command. Returns "ok" with the result or, if it is refused, "no" with the reason; then the world is unchanged.
std::string control(World& world, Server& server, const std::string& line);

}  // namespace server
