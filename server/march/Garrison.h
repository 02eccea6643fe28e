// The reinforcements of a city or of the headquarters, and the room for more.
#pragma once

#include "server/march/Legs.h"

namespace server {

struct Garrison {
    static Garrison ofCity(const World& world, const Player& host);
    static Garrison ofHeadquarters(const World& world, int area);

    Place place;
    int64_t allianceId = 0;  // whose members may stand there
    int64_t capacity = 0;
    std::vector<Leg> stationed{}, coming{};

    std::vector<Leg> all() const;
    bool hasRoom(const std::vector<Leg>& there, int64_t troops) const;
};

msg::PlayerInfo holderOf(const World& world, int area);  // of the headquarters: its king, or nobody

// A leg has come to stay: it is stationed if its owner is still welcome and there is room, and goes home otherwise.
void station(World& world, const Leg& leg);

// It has another holder: who is on his way there has a new enemy.
void headquartersChanged(World& world, int area);

// An attack has set out, while there is time to send reinforcements. Says nothing of one that is not for the headquarters.
void warnKing(World& world, const Leg& attacker);

}  // namespace server
