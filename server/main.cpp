// The local server: stands in for every service the game talks to, on loopback.
//
//     vosk-server --data DIR [--port N] [--assets DIR] [--control]
//
// Prints "ready PORT" once it listens. With --control it obeys lines on its standard input, answers each with one line, and ends
// with that input; see Control.cpp.
#include <cstdlib>
#include <iostream>

#include "rules/Table.h"
#include "server/Control.h"
#include "server/Server.h"

int main(int count, char** arguments) {
    std::string data = "build/server", assets = "assets";
    int port = 0;
    bool control = false;
    for (int i = 1; i < count; ++i) {
        std::string name = arguments[i];
        if (name == "--control") control = true;
        else if (i + 1 == count) continue;
        else if (name == "--data") data = arguments[++i];
        else if (name == "--assets") assets = arguments[++i];
        else if (name == "--port") port = std::atoi(arguments[++i]);
    }
    rules::setTableFolder(assets);
    server::World world(data);
    server::Server server(world);
    port = server.listen(port);
    if (!port) {
        std::cerr << "cannot listen\n";
        return 1;
    }
    std::cout << "ready " << port << std::endl;
    if (control) server.obey([&](const std::string& line) { return server::control(world, server, line); });
    server.run();
}
