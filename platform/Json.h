// How JSON from a server is read: whoever sends it may be anybody, so text that is nested deeper than any service needs is
// refused, before anything walks through it and runs out of stack.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string_view>

namespace platform {

nlohmann::json parseJson(std::string_view text);  // `is_discarded()` when it does not read

}
