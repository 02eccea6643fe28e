// What is counted of players and alliances, by the properties of rules/Statistics.h. An alliance has the sums of its members, but
// a battle that several of them have fought together counts once.
#pragma once

#include <string>

#include "server/World.h"

namespace server {

// For what is neither a deed nor a battle.
void countStatistic(Player& player, const char* property, int64_t num = 1);

int64_t statisticOf(const Player& player, const std::string& property);
int64_t shareOf(const Player& member, const std::string& property);                        // what he adds to his alliance's
int64_t statisticOf(const World& world, int64_t allianceId, const std::string& property);  // its own part, without its members'

void countHolding(World& world, int64_t allianceId, int64_t seconds);  // a phase of the headquarters has ended in its hands

}  // namespace server
