// The reinforcements of a city or of the headquarters, and the space for more.
#pragma once

#include "server/march/Legs.h"

namespace server {

struct Garrison {
    static Garrison ofCity(const World& world, const Player& host);
    static Garrison ofHeadquarters(const World& world, int area);

    Place place;
    int64_t allianceId = 0;  // only its members may be stationed; 0: nobody
    int64_t capacity = 0;
    std::vector<Leg> stationed{}, coming{};

    std::vector<Leg> all() const;
    bool hasRoom(const std::vector<Leg>& there, int64_t troops) const;
};

msg::PlayerInfo holderOf(const World& world, int area);  // the king, or an empty record without one

// Stations troops that have arrived, or sends them home if they are no longer welcome or there is no space.
void station(World& world, const Leg& leg);

// Applies a change of the headquarters' holder: reinforcements from other alliances go home, and attackers and scouts get the new
// holder as their target.
void headquartersChanged(World& world, int area);

// Warns the king of an attacker on the way to the headquarters. Ignores attackers of other places.
void warnKing(World& world, const Leg& attacker);

}  // namespace server
