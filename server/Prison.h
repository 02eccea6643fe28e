// Captured commanders. A complete victory takes one, he follows the march that holds him, and he stays until his time is up, he
// is released or executed, or somebody beats the city or the camp where he is. All of that happens by itself.
#pragma once

#include "proto/Rows.h"
#include "server/World.h"

namespace msg {
class PrisonHero;
}

namespace server {

const msg::Rows<msg::PrisonHero>& prisonersOf(const Player& captor);
int bestPrisonerLevel(const Player& captor);  // 0 of none
bool holdsBounty(const Player& captor);       // cash is promised for freeing one of his prisoners

msg::PrisonHero* findPrisoner(Player& captor, int64_t ownerId);  // nullptr when he does not hold that player's commander

// Both end the stay and settle the bounty. `rescuerId` is 0 when nobody has fought for him.
void setFree(World& world, Player& captor, int64_t ownerId, int64_t rescuerId = 0);
void execute(World& world, Player& captor, int64_t ownerId);

}  // namespace server
