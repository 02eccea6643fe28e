// Parses JSON from a server. Text that is nested too deeply is rejected, since it could exhaust the stack.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string_view>

namespace platform {

nlohmann::json parseJson(std::string_view text);  // `is_discarded()` if it is invalid

}
