// Rallies: a leader's troops wait in his city, allies join them, and all set off together. A rally is its legs, and has the id of
// its leader; the leader's leg says where it goes and when.
#pragma once

#include "proto/rally.pb.h"
#include "server/march/Legs.h"

namespace server {

std::vector<Leg> rallyLegs(const World& world, int64_t leaderId);  // the leader's first; none without such a rally
std::vector<rules::Amount> sumTroops(const std::vector<Leg>& legs);
bool isAgainstFriend(const Leg& leader);                     // by now: the target has changed sides
int64_t roomOfRally(const World& world, const Leg& leader);  // for the members' troops

void announceRally(World& world, const Leg& leader);
void arriveAtRally(World& world, const Leg& member);
void setOff(World& world, const Leg& leader);
void finishRally(World& world, const Leg& leader);  // its army has arrived; the legs are the caller's
void leaveRally(World& world, const Leg& leg);      // with its leader, everybody goes home
void cancelRally(World& world, const Leg& leader);  // ... because he wants it so, which his allies read

// To the alliance of the target.
void beginDefence(World& world, const Leg& leader);
void endDefence(World& world, const Leg& leader);

msg::RallyMember memberOf(int64_t rallyId, const Leg& leg);

}  // namespace server
