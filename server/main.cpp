// The local server: stands in for every service the game talks to, on loopback.
//
//     vosk-server [--data DIR] [--port N]... [--assets DIR] [--control] [--inhabitants]
//
// Every port serves the game, the chat and the web. Prints "ready" and the first port when it listens. With --control, it runs
// commands from its standard input, answers each with one line, and ends when the input ends; see Control.cpp. --inhabitants adds
// simulated players.
#include <charconv>
#include <cstdint>
#include <cstdlib>
#include <iostream>
#include <string_view>
#include <vector>

#include "rules/Table.h"
#include "server/Control.h"
#include "server/Server.h"
#include "server/bots/Bots.h"

static bool isPort(std::string_view text) {
    uint16_t port = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
    return error == std::errc() && end == text.data() + text.size();
}

int main(int count, char** arguments) try {
    std::string data = "build/server", assets = "assets";
    std::vector<int> ports;
    bool control = false, inhabited = false;
    for (int i = 1; i < count; ++i) {
        std::string name = arguments[i];
        bool hasValue = i + 1 < count;
        if (name == "--control") control = true;
        else if (name == "--inhabitants") inhabited = true;
        else if (name == "--data" && hasValue) data = arguments[++i];
        else if (name == "--assets" && hasValue) assets = arguments[++i];
        else if (name == "--port" && hasValue && isPort(arguments[i + 1])) ports.push_back(std::atoi(arguments[++i]));
        else {
            std::cerr << "vosk-server [--data DIR] [--port N]... [--assets DIR] [--control] [--inhabitants]\n";
            return 2;
        }
    }
    rules::setTableFolder(assets);
    server::World world(data);
    server::Server server(world);
    if (inhabited) server::addBots(world);
    if (ports.empty()) ports.push_back(0);
    for (int& port : ports)
        if (int wanted = port; !(port = server.listen(wanted))) {
            std::cerr << "cannot listen to port " << wanted << "\n";
            return 1;
        }
    std::cout << "ready " << ports.front() << std::endl;
    if (control) server.acceptCommands([&](const std::string& line) { return server::control(world, server, line); });
    server.run();
} catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
}
