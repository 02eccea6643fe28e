// Rallies: a leader's troops wait in their city, allies join them, and all set off together. A rally is just its legs, and has
// the id of its leader, whose leg has the target and the times.
#pragma once

#include "proto/rally.pb.h"
#include "server/march/Legs.h"

namespace server {

std::vector<Leg> rallyLegs(const World& world, int64_t leaderId);  // the leader's leg first; empty if there is no such rally
std::vector<rules::Amount> sumTroops(const std::vector<Leg>& legs);
bool isAgainstFriend(const Leg& leader);                     // whether the target has become an ally
int64_t roomOfRally(const World& world, const Leg& leader);  // most troops that members can bring

void announceRally(World& world, const Leg& leader);
void arriveAtRally(World& world, const Leg& member);
void setOff(World& world, const Leg& leader);
void finishRally(World& world, const Leg& leader);  // notifies the alliances that it is over; does not end its legs
void leaveRally(World& world, const Leg& leg);      // sends a leg home, or with that of the leader, all of them
void cancelRally(World& world, const Leg& leader);  // disbands a rally by order of its leader, and notifies the alliances

// These notify the alliance of the target.
void beginDefence(World& world, const Leg& leader);
void endDefence(World& world, const Leg& leader);

msg::RallyMember memberOf(int64_t rallyId, const Leg& leg);

}  // namespace server
