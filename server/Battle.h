// The result of a battle. Listeners get each battle once:
//
//     const OnBattle capture{[](World& world, const Battle& battle) { if (battle.captive) ... }};
//
// By then, the losses are applied and the players have been notified. The marches go on afterwards, and the battle reports are
// sent last.
#pragma once

#include <optional>

#include "rules/Battle.h"
#include "server/March.h"

namespace server {

// The units of one march, one city or one rebel in a battle.
struct Army {
    int64_t userId = 0;        // 0: rebels
    std::optional<Leg> leg{};  // nullopt: rebels, or a city's own troops and traps
    bool withCommander = false;
    std::vector<rules::Amount> troops{}, traps{};  // first all units, after the battle the survivors

    std::vector<rules::Amount> killed{}, wounded{}, destroyed{};
    int64_t exp = 0;
    rules::Resources spoils{};  // loot; negative for the plundered player
    double weight = 0;          // its fraction of its side's units
};

struct Side {
    std::vector<Army> armies;  // the first one belongs to the side's leader
    rules::SideResult outcome{};
    int64_t leader() const { return armies.front().userId; }
};

struct Battle {
    rules::Place place;
    int marchType = 0;
    Side attackers, defenders;
    int64_t captive = 0;                     // the player whose commander is captured; 0: none
    bool endsTruce = false;                  // the capture ends the captor's own shield
    std::optional<rules::Place> banishedTo;  // the new place of a city that had to move

    bool inStrongHold() const { return defenders.leader() && !defenders.armies.front().leg; }
    const Side& winners() const { return attackers.outcome.won() ? attackers : defenders; }
    const Side& losers() const { return attackers.outcome.won() ? defenders : attackers; }
};

using OnBattle = Listener<Battle, World&, const Battle&>;

}  // namespace server
