// Statistics of players and alliances, by the properties of rules/Statistics.h. The value of an alliance is the sum of its
// own part and those of its members. A battle that several members fought together counts once.
#pragma once

#include <string>

#include "server/World.h"

namespace server {

// Adds to a statistic. Call it only for what is neither a deed nor a battle: listeners count those.
void countStatistic(Player& player, const char* property, int64_t num = 1);

int64_t statisticOf(const Player& player, const std::string& property);
int64_t shareOf(const Player& member, const std::string& property);  // the member's part of the alliance's value
int64_t statisticOf(const World& world, int64_t allianceId, const std::string& property);  // without the members' parts

void countHolding(World& world, int64_t allianceId, int64_t seconds);  // adds time in which the alliance held the headquarters

}  // namespace server
