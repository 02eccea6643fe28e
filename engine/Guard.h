// Runs a callback of the game. If it throws, the error is reported, and the frame goes on without it.
#pragma once

#include <exception>
#include <functional>
#include <string>

namespace engine {

void reportError(const char* what);
void onErrors(std::function<void(const std::string& error)> listener);

template <class F, class... Args>
bool guard(const F& function, Args&&... args) {
    try {
        function(std::forward<Args>(args)...);
        return true;
    } catch (const std::exception& error) {
        reportError(error.what());
    } catch (...) {
        reportError("unknown error");
    }
    return false;
}

}  // namespace engine
