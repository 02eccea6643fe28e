// Marches of all kinds, as other subjects see them. A march is a row of legs, each a `MarchInfo` that its owner keeps; warnings,
// rallies and garrisons follow from the legs.
//
// Nobody needs to call troops back: they go home by themselves when an alliance is left, a city moves or a truce begins.
#pragma once

#include <vector>

#include "proto/march.pb.h"
#include "rules/WorldMap.h"
#include "server/World.h"

namespace msg {
class DispatchTroopReq;
}

namespace server {

using Leg = msg::MarchInfo;

// These give a request's result; one that refuses has changed nothing.
int dispatch(World& world, Player& player, const msg::DispatchTroopReq& req, Leg* started = nullptr);
int recall(World& world, Player& player, int64_t marchId);  // of a rally's leader: cancels it

void startRelease(World& world, Player& owner, rules::Place from);  // his commander walks home from captivity

// A leg has ended, and the march goes on with the next one; nullptr when it is home, or nothing is left of it.
using OnLeg = Listener<struct LegEnded, World&, const Leg& /*ended*/, const Leg* /*next*/>;

std::vector<Leg> legsInSight(const World& world);  // as onlookers see them: a rally's army is one

// Whether demolishing it would leave warnings, reinforcements or a rally without their building.
bool isNeededByMarches(const World& world, const Player& player, int building);

}  // namespace server
