// Commands that scenarios and tools send to the server, one per line. Control.cpp has the general ones.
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

// Runs a command. Returns "ok" with the result. If the command is refused, undoes its changes of the world, and returns "no" with
// the reason.
std::string control(World& world, Server& server, const std::string& line);

}  // namespace server
