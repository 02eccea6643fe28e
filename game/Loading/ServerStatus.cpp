/*
 * Reads the file server's JSON answer into a closed number and a message, and gives the open
 * default when it finds no data object.
 */
#include "game/Loading/ServerStatus.h"

#include <cstdlib>
#include <nlohmann/json.hpp>

#include "game/Core/CCTranslater.h"
#include "platform/Json.h"

using nlohmann::json;

ServerStatus readServerStatus(const std::string& body) {
    json answer = platform::parseJson(body), data = answer.is_object() ? answer["data"] : json();
    if (!data.is_object()) return {};
    json status = data["status"], message = data[CCTranslater::systemLanguage()];
    int closed = 0;
    if (status.is_number()) closed = int(status);
    // atoi gives 0 for text that does not start with a number, so "2" gives 2 and "soon" counts as
    // open.
    if (status.is_string()) closed = std::atoi(status.get<std::string>().c_str());
    return {closed, message.is_string() ? message.get<std::string>() : ""};
}
