// The login server of a development build. The developer chooses it from a list or types its address.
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
