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

// Stations reinforcements that have arrived, or sends them home if they are no longer welcome or there is no space.
void station(World& world, const Leg& leg);

// Applies a change of the headquarters' holder: marches on the way get the new one as their target, and the former holder's
// reinforcements go home.
void headquartersChanged(World& world, int area);

// Warns the king of an attack on the headquarters, in time to send reinforcements. Other attacks are ignored.
void warnKing(World& world, const Leg& attacker);

}  // namespace server
