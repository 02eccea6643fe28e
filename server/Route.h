// Answers web requests. Each subject registers its routes:
//
//     const Route login{"GET", "/login", [](World& world, const WebRequest& request) { return WebReply{json.dump()}; }};
//
// A path that ends in a slash matches everything below it. The longest match wins.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "server/World.h"

namespace server {

struct WebRequest {
    std::string method, path;
    std::map<std::string, std::string> form;  // decoded parameters, of the URL and of the body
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

// A parsed request; `whole` is false until all of it has been received.
struct ReadRequest {
    bool whole = false, broken = false;
    bool foreign = false;  // sent by a web page of another site
    WebRequest request;
};
ReadRequest readWebRequest(std::string_view bytes);
std::string writeWebReply(const WebReply& reply);
std::string printable(std::string_view text);  // replaces all but printable ASCII, for safe output

}  // namespace server
