// The system's credential store. It keeps small secrets, and returns them while the user has it unlocked.
#pragma once

#include <functional>
#include <optional>
#include <string>

namespace platform {

struct Keyring {
    std::function<std::optional<std::string>(const std::string& name)> find;  // nullopt: locked or failed; "": not found
    std::function<bool(const std::string& name, const std::string& secret)> keep;
    static Keyring ofSystem();
};

}  // namespace platform
