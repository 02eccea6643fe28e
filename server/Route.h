// How the server answers web requests. Each file in answers/ may add those of its subject:
//
//     const Route login{"GET", "/login", [](World& world, const WebRequest& request) { return WebReply{json.dump()}; }};
//
// A path that ends in a slash stands for all below it; the longest one that fits is asked.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "server/World.h"

namespace server {

struct WebRequest {
    std::string method, path;
    std::map<std::string, std::string> form;  // of the address and of the body, decoded
};

struct WebReply {
    std::string body;
    int status = 200;
    std::string type = "application/json";
};

class Route {
 public:
    using Answer = std::function<WebReply(World&, const WebRequest&)>;
    Route(const std::string& method, const std::string& path, Answer answer);
    static const Answer* find(const std::string& method, std::string_view path);
};

// A request as it came; `whole` is false while more of it must come.
struct ReadRequest {
    bool whole = false, broken = false;
    bool foreign = false;  // a page of some other site has made the player's browser send it
    WebRequest request;
};
ReadRequest readWebRequest(std::string_view bytes);
std::string writeWebReply(const WebReply& reply);
std::string printable(std::string_view text);  // without what would steer a terminal

}  // namespace server
