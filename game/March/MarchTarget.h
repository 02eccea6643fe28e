// The target of a march, as the player saw it when choosing it. Something else may be there by the time the troops are chosen, so
// `MarchTroopManager::dispatchTroop` checks every target again.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "rules/WorldMap.h"

namespace msg {
class DispatchTroopReq;
class PlayerInfo;
}
class MarchTroop;

struct MarchTarget {
    enum Kind { land, resource, rebel, troops, city, headquarters };
    Kind kind = land;
    rules::Place place{};
    int64_t holder = 0;  // id of the player whose city or troops are there; for the headquarters, of the alliance
    int64_t which = 0;   // id of the march that holds the place, or of the kind of rebel; 0: any
    int64_t allianceId = 0;
    std::string name{};   // of the player there; for the headquarters, of the king
    bool rescue = false;  // the march is to free the player's commander, who is held there
    bool operator==(const MarchTarget&) const = default;

    static MarchTarget at(rules::Place place);  // what is known to be there now
    static MarchTarget cityOf(const msg::PlayerInfo& owner);
    static MarchTarget camp(const MarchTroop& march);

    void describe(msg::DispatchTroopReq& req) const;  // adds the target to `req`, so that the server can refuse if it has changed

    // Calls `go` unless the target is known to have changed. In that case, asks the player whether to march to what is there
    // now, or refuses a march that cannot go there. The question closes when `isValid` returns false.
    void confirm(int marchType, std::function<bool()> isValid, std::function<void(const MarchTarget&)> go) const;
};
