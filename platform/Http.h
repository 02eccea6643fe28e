// Sends requests to web services, and downloads files, a few at a time in the background. `deliver` calls the handlers on the
// game's thread, once a frame.
//
//     Http::send({.url = "https://...", .file = folder + "/portrait"}, [](const Http::Response& reply) { ... });
//
// Only `https` leaves this machine, also after a redirect. URLs and bodies may contain secrets: only hosts are logged.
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
    std::string body{};  // form data
    std::string file{};  // if the status is 200, the body is saved here instead
    // Converts the body, if the status is 200, on another thread. An empty result counts as a failed request.
    std::function<std::string(const std::string& body)> convert{};
    std::chrono::milliseconds timeout = std::chrono::seconds(30);  // for the whole exchange, with all redirects
    size_t maxSize = 64 << 20;                                     // bytes; a longer reply is an error
};

struct Response {
    int status = 0;    // 0: the request has failed
    std::string body;  // empty if it was saved in `file`
};

void send(Request request, std::function<void(const Response&)> done);
void deliver();
size_t waiting();

}  // namespace Http

}  // namespace platform
