// The kinds of marches, and what each kind means for shields, rallies and camps.
#pragma once

namespace rules {

enum MarchType : int {
    MARCH_OCCUPY,
    MARCH_RESOURCE_HELP,
    MARCH_SCOUT,
    MARCH_RELEASE,
    MARCH_REINFORCE,
    MARCH_MONSTER_ATTACK,
    MARCH_RALLY,
    MARCH_RALLY_OCCUPY,
    MARCH_ATTACK,
    // These marches are camps.
    MARCH_ENCAMP_MAP,
    MARCH_ENCAMP_RESOURCE,
    MARCH_ENCAMP_REINFORCE,
    MARCH_ENCAMP_RALLY,
    // Only the client uses these, to show a battle.
    MARCH_RALLY_ATTACKING = 100,
    MARCH_ATTACKING,
    MARCH_MONSTER_ATTACKING,
};

constexpr bool isWalking(int marchType) { return marchType >= MARCH_OCCUPY && marchType <= MARCH_ATTACK; }
constexpr bool isCamp(int marchType) { return marchType >= MARCH_ENCAMP_MAP && marchType <= MARCH_ENCAMP_RALLY; }
constexpr bool isAttacking(int marchType) { return marchType >= MARCH_RALLY_ATTACKING && marchType <= MARCH_MONSTER_ATTACKING; }
constexpr bool isOfRally(int marchType) {
    return marchType == MARCH_RALLY || marchType == MARCH_RALLY_OCCUPY || marchType == MARCH_ENCAMP_RALLY;
}
constexpr bool isReinforcement(int marchType) { return marchType == MARCH_REINFORCE || marchType == MARCH_ENCAMP_REINFORCE; }

// Whether sending such a march ends the sender's shield. An occupation does so only if a player holds the tile.
constexpr bool endsShield(int marchType, bool tileIsHeld) {
    return marchType == MARCH_ATTACK || marchType == MARCH_SCOUT || isOfRally(marchType) || isReinforcement(marchType) ||
           (marchType == MARCH_OCCUPY && tileIsHeld);
}

// The target of a rally or a reinforcement: a player's city, or the headquarters. Not used.
enum MarchDest : int { MARCH_DEST_COMMON = 10001, MARCH_DEST_KING };

constexpr int SCOUT_TECH = 10;                   // the research that unlocks scouting
constexpr int SCOUT_LEVEL_FOR_HEADQUARTERS = 3;  // its level that unlocks scouting the headquarters
constexpr int RALLY_ANYBODY_LEVEL = 15;          // smaller cities can be rallied against only if their owner is in an alliance

}  // namespace rules
