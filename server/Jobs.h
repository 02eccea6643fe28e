// The timed jobs of a player: the same that his client counts down, by the same rules. No client is told that a job has ended; it
// knows.
#pragma once

#include "rules/Jobs.h"
#include "server/Handler.h"
#include "server/Stocks.h"
#include "server/World.h"

namespace server {

msg::BlockState* findJob(Player& player, int kind);  // its clock; nullptr when none of this kind runs
msg::BlockState startJob(const World& world, double seconds);
// By so much, but by no more than is left: what is finished now was not finished an hour ago.
void shortenJob(const World& world, msg::BlockState& job, int64_t seconds);
void forgetJob(World& world, Player& player, int kind);

// The gold for which a player is spared so much of a job, whether it runs or is about to begin.
int64_t finishPrice(const World& world, const Player& player, int kind, double seconds);

// Takes it and names it in the answer, unless it is more than the player was shown: his boosts may have ended on the way.
template <class Req, class Resp>
int payForTime(const World& world, Player& player, int kind, double seconds, const Req& req, Resp& resp) {
    resp.set_gold(finishPrice(world, player, kind, seconds));
    if constexpr (requires { req.has_gold(); })
        if (req.has_gold() && resp.gold() > req.gold()) return priceRose;
    return payGold(player, resp.gold()) ? done : tooLittleGold;
}

}  // namespace server
