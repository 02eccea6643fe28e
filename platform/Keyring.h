// The credential store of the system: it keeps small secrets for its user, and gives them back while he has it open.
#pragma once

#include <functional>
#include <optional>
#include <string>

namespace platform {

struct Keyring {
    std::function<std::optional<std::string>(const std::string& name)> find;  // nothing while it is locked; empty: it has none
    std::function<bool(const std::string& name, const std::string& secret)> keep;
    static Keyring ofSystem();
};

}  // namespace platform
