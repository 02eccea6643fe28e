// Captured commanders. A complete victory can capture the loser's commander, who then moves with the winner's march. The
// captivity ends by time, release or execution, or when the captor loses a battle at that place.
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

msg::PrisonHero* findPrisoner(Player& captor, int64_t ownerId);  // nullptr if that commander is not held here

// Both end the captivity and settle the bounty. `rescuerId` is 0 if the commander was not freed by a battle.
void setFree(World& world, Player& captor, int64_t ownerId, int64_t rescuerId = 0);
void execute(World& world, Player& captor, int64_t ownerId);

}  // namespace server
