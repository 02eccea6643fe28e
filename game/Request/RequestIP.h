// The login server that a development build speaks to, as the developer chose or typed it.
#pragma once

#include <string>
#include <string_view>

namespace RequestIP {

inline std::string QUORVANE_LOGIN_IP;  // empty until one is chosen

struct Typed {
    std::string ip;         // empty when the text holds none
    const char* hint = "";  // for the developer
};
Typed readIp(std::string_view text);

}  // namespace RequestIP
