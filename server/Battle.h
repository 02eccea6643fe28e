// What a battle has come to. Every battle is told here, once:
//
//     const OnBattle capture{[](World& world, const Battle& battle) { if (battle.captive) ... }};
//
// By then its losses are booked and the players know them. The legs that fought are still there: they go on afterwards, and the
// reports come last.
#pragma once

#include <optional>

#include "rules/Battle.h"
#include "server/March.h"

namespace server {

// What one player has in a battle in one place: a leg, or his city.
struct Army {
    int64_t userId = 0;        // 0: rebels
    std::optional<Leg> leg{};  // none: the city's own troops and traps
    bool withCommander = false;
    std::vector<rules::Amount> troops{}, traps{};  // before the battle, then the survivors

    std::vector<rules::Amount> killed{}, wounded{}, destroyed{};
    int64_t exp = 0;
    rules::Resources spoils{};  // negative for who is plundered
    double weight = 0;          // its share of its side's units
};

struct Side {
    std::vector<Army> armies;  // the first is that of who leads the side
    rules::SideResult outcome{};
    int64_t leader() const { return armies.front().userId; }
};

struct Battle {
    rules::Place place;
    int marchType = 0;
    Side attackers, defenders;
    int64_t captive = 0;                     // whose commander the winners' leader takes prisoner
    bool endsTruce = false;                  // ... which costs him his own truce
    std::optional<rules::Place> banishedTo;  // where the beaten city stands from now on

    bool inStrongHold() const { return defenders.leader() && !defenders.armies.front().leg; }
    const Side& winners() const { return attackers.outcome.won() ? attackers : defenders; }
    const Side& losers() const { return attackers.outcome.won() ? defenders : attackers; }
};

using OnBattle = Listener<Battle, World&, const Battle&>;

}  // namespace server
