// The timed jobs of a player: the same that his client counts down, by the same rules. No client is told that a job has ended; it
// knows.
#pragma once

#include "rules/Jobs.h"
#include "server/World.h"

namespace server {

msg::BlockState* findJob(Player& player, int kind);  // its clock; nullptr when none of this kind runs
msg::BlockState startJob(const World& world, double seconds);
void forgetJob(World& world, Player& player, int kind);

}  // namespace server
