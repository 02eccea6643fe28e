// The static files that the game fetches: news, updates, and whether a server is open.
#include <filesystem>
#include <fstream>
#include <sstream>

#include "rules/Table.h"
#include "server/Route.h"

namespace server {

namespace {

const Route files{"GET", "/valdrun/", [](World&, const WebRequest& request) -> WebReply {
                      std::string path = rules::tableFolder() + "/files" + request.path;
                      bool leavesFolder =
                          request.path.find("..") != std::string::npos || request.path.find('\0') != std::string::npos;
                      if (leavesFolder || !std::filesystem::is_regular_file(path)) return {"", 404};
                      std::stringstream content;
                      content << std::ifstream(path, std::ios::binary).rdbuf();
                      return {std::move(content).str(), 200, "application/octet-stream"};
                  }};

}  // namespace

}  // namespace server
