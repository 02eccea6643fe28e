// JSON as it is sent and kept. Bytes of a player's text that are no UTF-8 are replaced.
#pragma once

#include <nlohmann/json.hpp>

namespace server {

template <class Json = nlohmann::json>
std::string written(const Json& value) {
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace server
