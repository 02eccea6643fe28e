/*
 * Parses JSON while watching its depth: beyond DEEPEST levels the callback rejects values, and the
 * whole result is then discarded, not just the deep part.
 */
#include "platform/Json.h"

#include <nlohmann/json.hpp>

namespace platform {

constexpr int DEEPEST = 64;

nlohmann::json parseJson(std::string_view text) {
    bool tooDeep = false;
    auto shallow = [&](int depth, nlohmann::json::parse_event_t, nlohmann::json&) { return !(tooDeep |= depth > DEEPEST); };
    auto read = nlohmann::json::parse(text, shallow, false);
    if (tooDeep) read = nlohmann::json::value_t::discarded;
    return read;
}

}  // namespace platform
