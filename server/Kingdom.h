// The headquarters of a kingdom, with its phases, the king and the titles. The king is the leader of the alliance that holds it;
// if that alliance dissolves, a truce without a king begins. Battles and the garrison are in server/march.
#pragma once

#include "proto/kingdom.pb.h"
#include "rules/Headquarters.h"
#include "server/World.h"

namespace msg {
class GetKingdomInfoResp;
}

namespace server {

constexpr int KINGDOMS[] = {1, 2};  // all kingdoms of this server

struct Headquarters {
    rules::KingDomState phase = rules::KingDomState::IDLE;
    int64_t allianceId = 0, kingId = 0;
};
Headquarters headquartersOf(const World& world, int area);

// Starts a new war phase for the conqueror's alliance, and notifies the kingdom. Does not send the old garrison home.
void takeHeadquarters(World& world, int area, const Player& conqueror);

using OnTruce = Listener<struct Truce, World&, int>;  // a truce has begun in this area: the garrison goes home

// Gives a player a title. Its former holder loses it, and the player loses any other title.
void giveTitle(World& world, int area, int titleId, int64_t userId);

void describe(const World& world, int area, msg::GetKingdomInfoResp& resp);
// Notifies the kingdom's players, and all who watch its headquarters.
void tellKingdom(World& world, int area, msg::NotifyKingdomInfoResp news);

}  // namespace server
