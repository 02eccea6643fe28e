/*
 * Passes each reported error to `complain` first and then to the listener, if one is set; a new
 * listener replaces the old one.
 */
#include "engine/Guard.h"

#include "engine/Files.h"

namespace engine {

namespace {
std::function<void(const std::string&)>& errorListener() {
    static std::function<void(const std::string&)> it;
    return it;
}
}  // namespace

void reportError(const char* what) {
    complain(std::string("ERROR: ") + what);
    if (errorListener()) errorListener()(what);
}

void onErrors(std::function<void(const std::string&)> it) { errorListener() = std::move(it); }

}  // namespace engine
