//     steer               the clock stands still from now on
//     date EPOCH          sets it
//     now                 -> ok EPOCH
//     pass SECONDS        -> ok, after all that was due on the way has happened
//     due                 -> ok SECONDS until something happens, or "ok -1"
//     load FILE           -> ok USER, a prepared player
//     refuse REQUEST CODE the next request of that id gets that result
#include "server/Control.h"

#include <iomanip>
#include <sstream>

#include "server/Server.h"
#include "server/World.h"

namespace server {

std::string control(World& world, Server& server, const std::string& line) {
    std::istringstream words(line);
    std::ostringstream ok;
    std::string order, text;
    double number = 0;
    words >> order;
    ok << "ok" << std::fixed;
    if (order == "steer") world.steer();
    else if (order == "date" && words >> number) world.setNow(number);
    else if (order == "now") ok << ' ' << world.now();
    else if (order == "pass" && words >> number) world.pass(number);
    else if (order == "due") ok << ' ' << (world.nextDue() > 0 ? std::max(0., world.nextDue() - world.now()) : -1);
    else if (order == "load" && words >> text) {
        int64_t id = world.load(text);
        if (!id) return "no player in " + text;
        ok << ' ' << id;
    } else if (int id = 0, code = 0; order == "refuse" && words >> id >> code) server.refuse(id, code);
    else return "no such order: " + line;
    return ok.str();
}

}  // namespace server
