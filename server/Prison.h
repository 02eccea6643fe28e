// Captured commanders. A complete victory can capture the loser's commander, who is then held with the winner's march or in the
// winner's city. The captivity ends by time, by release, by execution, or by a lost battle of the captor.
#pragma once

#include "proto/Rows.h"
#include "server/World.h"

namespace msg {
class PrisonHero;
}

namespace server {

const msg::Rows<msg::PrisonHero>& prisonersOf(const Player& captor);
int bestPrisonerLevel(const Player& captor);  // 0: no prisoners
bool holdsBounty(const Player& captor);       // whether there is a bounty for freeing one of the prisoners

msg::PrisonHero* findPrisoner(Player& captor, int64_t ownerId);  // nullptr if the captor has no such prisoner

// Both end the captivity and settle the bounty. `rescuerId` is the player whose victory frees the commander; 0: none.
void setFree(World& world, Player& captor, int64_t ownerId, int64_t rescuerId = 0);
void execute(World& world, Player& captor, int64_t ownerId);

}  // namespace server
