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
    int closed = status.is_number() ? int(status) : status.is_string() ? std::atoi(status.get<std::string>().c_str()) : 0;
    return {closed, message.is_string() ? message.get<std::string>() : ""};
}
