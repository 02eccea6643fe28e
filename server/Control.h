// Orders of a scenario to the server, a line each.
#pragma once

#include <istream>
#include <string>

namespace server {

class Server;
class World;

// An order that a subject brings along. It reads the words behind its name, and gives back what is wrong, or nothing.
struct Command {
    using Run = std::string (*)(World&, std::istream& words);
    Command(const std::string& name, Run run);
};

// Gives back "ok", with what was asked for behind it, or "no" with the reason, which has changed nothing. Control.cpp lists the
// orders.
std::string control(World& world, Server& server, const std::string& line);

}  // namespace server
