// The timed jobs of a player, such as the construction of a building. The client ends them by itself, by the same rules.
#pragma once

#include "rules/Jobs.h"
#include "server/Handler.h"
#include "server/Stocks.h"
#include "server/World.h"

namespace server {

msg::BlockState* findJob(Player& player, int kind);  // its times; nullptr if no job of this kind runs
msg::BlockState startJob(const World& world, double seconds);
// Shortens a job by `seconds`, or by the time that is left if that is less.
void shortenJob(const World& world, msg::BlockState& job, int64_t seconds);
void forgetJob(World& world, Player& player, int kind);

// Returns the price in gold of skipping `seconds` of a job, whether it runs or is about to start.
int64_t finishPrice(const World& world, const Player& player, int kind, double seconds);

// Charges gold for skipping `seconds`. Refuses if the client has shown a lower price, such as before a buff ended.
template <class Req, class Resp>
int payForTime(const World& world, Player& player, int kind, double seconds, const Req& req, Resp& resp) {
    resp.set_gold(finishPrice(world, player, kind, seconds));
    if constexpr (requires { req.has_gold(); })
        if (req.has_gold() && resp.gold() > req.gold()) return priceRose;
    return payGold(player, resp.gold()) ? done : tooLittleGold;
}

}  // namespace server
