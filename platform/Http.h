// Asks a web service, or fetches a file. The work is done in the background, for a few requests at a time; replies are handed out
// on the game's thread, once a frame.
//
//     Http::send({.url = "https://...", .file = folder + "/portrait"}, [](const Http::Response& reply) { ... });
//
// Only `https` leaves this machine, also after a redirect.
// Addresses and bodies may hold secrets, so they stand in no log.
#pragma once

#include <chrono>
#include <functional>
#include <string>

namespace platform {

namespace Http {

enum Method { GET, POST, PUT };

struct Request {
    Method method = GET;
    std::string url;
    std::string body{};                                             // a form
    std::string file{};                                             // takes the reply's body, as a whole, if the status is 200
    std::function<std::string(const std::string& body)> convert{};  // in the background, if the status is 200; "": no use
    std::chrono::milliseconds timeout = std::chrono::seconds(30);   // for all of it, however it drips
    size_t maxSize = 64 << 20;                                      // a longer reply is a failure
};

struct Response {
    int status = 0;    // 0: nobody answered
    std::string body;  // empty if it went into a file
};

void send(Request request, std::function<void(const Response&)> done);
void deliver();
size_t waiting();

}  // namespace Http

}  // namespace platform
