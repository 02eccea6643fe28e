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
    // These stand in a camp.
    MARCH_ENCAMP_MAP,
    MARCH_ENCAMP_RESOURCE,
    MARCH_ENCAMP_REINFORCE,
    MARCH_ENCAMP_RALLY,
    // The client shows a battle as one of these; no server knows them.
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

// Sending such a march ends the shield of its sender. An occupation does so only when somebody holds the tile.
constexpr bool endsShield(int marchType, bool tileIsHeld) {
    return marchType == MARCH_ATTACK || marchType == MARCH_SCOUT || isOfRally(marchType) || isReinforcement(marchType) ||
           (marchType == MARCH_OCCUPY && tileIsHeld);
}

// What a rally or a reinforcement is meant for: a player's city, or the headquarters.
enum MarchDest : int { MARCH_DEST_COMMON = 10001, MARCH_DEST_KING };

constexpr int SCOUT_TECH = 10;                   // the research without which nobody scouts
constexpr int SCOUT_LEVEL_FOR_HEADQUARTERS = 3;  // of that research
constexpr int RALLY_ANYBODY_LEVEL = 15;          // a lower city is rallied against only as a member of an alliance

}  // namespace rules
