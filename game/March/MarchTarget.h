// What a march is meant for: what the player saw at a place when he chose it. Until he has put his troops together, others may
// come and go there. So no march leaves without its target, and `MarchTroopManager::dispatchTroop` looks once more.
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
    int64_t holder = 0;  // whose city or troops; of the headquarters: the alliance
    int64_t which = 0;   // the march that holds the place, or the kind of rebel; 0: any
    int64_t allianceId = 0;
    std::string name{};   // of the holder
    bool rescue = false;  // the march is for the player's commander, who is held there
    bool operator==(const MarchTarget&) const = default;

    static MarchTarget at(rules::Place place);  // as the map shows it now
    static MarchTarget cityOf(const msg::PlayerInfo& owner);
    static MarchTarget camp(const MarchTroop& march);

    void describe(msg::DispatchTroopReq& req) const;  // so that the server can refuse what no map has shown

    // Goes on if it is still there, or when the player agrees to what is there now. The question closes when `isValid` ends.
    void confirm(int marchType, std::function<bool()> isValid, std::function<void(const MarchTarget&)> go) const;
};
