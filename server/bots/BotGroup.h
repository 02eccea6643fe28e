// The bots of one kingdom. Their actions centre on a human player, the host.
#pragma once

#include <vector>

#include "rules/Commander.h"
#include "rules/Resources.h"
#include "server/Handler.h"
#include "server/March.h"
#include "state/inhabitants.pb.h"

namespace server {

struct BotGroup {
    World& world;
    int kingdom;

    const state::Neighbourhood& record() const { return *world.find<state::Neighbourhood>(kingdom); }
    state::Neighbourhood& edit() const { return world.edit<state::Neighbourhood>(kingdom); }
    const Player& host() const { return *world.findPlayer(record().host()); }
    bool includes(int64_t userId) const;
    std::vector<const Player*> all() const;
    std::vector<const Player*> membersOf(int64_t allianceId) const;  // bots in this alliance, in the order of `inhabitants`
    std::vector<const Player*> founded(int which) const;             // bots in the bots' first (0) or second (1) alliance
    std::vector<const Player*> allies() const;                       // bots in the host's alliance
    std::vector<const Player*> rivals() const;

    bool moveIn() const;  // creates missing bots; returns false if none was missing
    // Restores a bot's usual stocks, troops and the like, and adds `troops`.
    void restock(const Player& bot, rules::Amount troops = {}) const;

    struct March {
        int kind;
        rules::Place to;
        rules::Amount troops{};
        bool withCommander = false;
        int64_t rallyId = 0;
    };
    bool send(const Player& bot, const March& march) const;
};

constexpr int LIGHT_TANK = 1;

void react(const BotGroup& bots);             // reacts to what other players have done
void doDeed(const BotGroup& bots, int turn);  // does one deed of the round in Round.cpp

}  // namespace server
