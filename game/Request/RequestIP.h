// The login server that the developer chooses from a list or types, after `--server choose`.
#pragma once

#include <string>
#include <string_view>

namespace RequestIP {

inline std::string QUORVANE_LOGIN_IP;  // empty until one is chosen

struct Typed {
    std::string ip;         // empty if the text is invalid
    const char* hint = "";  // message for the developer
};
Typed readIp(std::string_view text);

}  // namespace RequestIP
