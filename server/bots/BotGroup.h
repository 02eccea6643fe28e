// What the files about the inhabitants share: who is who around the host, and how one of them does something.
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
    std::vector<const Player*> membersOf(int64_t allianceId) const;  // those of them who are in it, its leader first
    std::vector<const Player*> founded(int which) const;             // the members of their first or second alliance
    std::vector<const Player*> allies() const;                       // of the host
    std::vector<const Player*> rivals() const;

    bool moveIn() const;  // whoever of them is missing; false when nobody is
    // Troops, stocks and shield as they were at first; `troops` are at home besides.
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

void react(const BotGroup& bots);             // to whatever waits for them
void doDeed(const BotGroup& bots, int turn);  // of the round that they go through

}  // namespace server
