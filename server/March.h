// The interface of marches for the rest of the server. A march is a sequence of legs, each a `MarchInfo` in its owner's record.
// Warnings, rallies and garrisons are derived from the legs.
//
// Reinforcements and members of rallies return by themselves when one side leaves the alliance. Reinforcements also return when
// the host's city moves or, from the headquarters, when a truce begins.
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

// These return a `rules::Result`. If they refuse, no march has changed.
int dispatch(World& world, Player& player, const msg::DispatchTroopReq& req, Leg* started = nullptr);
int recall(World& world, Player& player, int64_t marchId);  // for a rally's leader: cancels the rally

void startRelease(World& world, Player& owner, rules::Place from);  // the owner's commander returns from captivity

// A leg has ended. `next` is the one with which the march goes on; nullptr if it is home, or has lost all its units.
using OnLeg = Listener<struct LegEnded, World&, const Leg& /*ended*/, const Leg* /*next*/>;

std::vector<Leg> legsInSight(const World& world);  // as the map shows them: a rally on its way to the target is one leg

// Whether the building must not be demolished now, since warnings, reinforcements or a rally need it.
bool isNeededByMarches(const World& world, const Player& player, int building);

}  // namespace server
