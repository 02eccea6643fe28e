// Parts of the JSON in which reports are written.
#pragma once

#include <nlohmann/json.hpp>

#include "server/JsonText.h"
#include "server/Mail.h"
#include "server/march/Legs.h"

namespace server::report {

using Json = nlohmann::json;

inline Json counts(const std::vector<rules::Amount>& amounts) {
    Json list = Json::array();
    for (auto [id, num] : amounts) list.push_back({{"id", id}, {"num", num}});
    return list;
}

inline Json position(Place place) { return {{"d", place.d}, {"x", place.x}, {"y", place.y}}; }

inline Json player(const Player& player, bool withCommander = false, int64_t exp = 0) {
    const auto& user = player.game().user_info();
    Json record = position(user.position());
    record.update({{"userId", user.id()},
                   {"playerId", user.id()},
                   {"name", user.name()},
                   {"allianceAbbr", user.user_alliance_info().abbr()},
                   {"iconId", user.icon_id()},
                   {"heroState", int(withCommander)}});
    const auto& hero = player.game().hero_syns();
    if (withCommander) record.update({{"commanderName", hero.hero_name()}, {"heroLevel", hero.level()}, {"addExp", exp}});
    return record;
}

// Sends a report by mail. `toJsonText` accepts names with invalid UTF-8, where `Json::dump` would throw and so undo the event.
inline void send(World& world, int64_t userId, int kind, const Json& report) {
    sendMail(world, userId, kind, MailParameters::ofJson(toJsonText(report)));
}

}  // namespace server::report
