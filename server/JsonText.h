// Converts JSON and bytes to text.
#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

namespace server {

// Replaces invalid UTF-8, which a player's text may contain.
template <class Json = nlohmann::json>
std::string toJsonText(const Json& value) {
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

inline std::string hex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (unsigned char byte : bytes) text += {digits[byte / 16], digits[byte % 16]};
    return text;
}

}  // namespace server
