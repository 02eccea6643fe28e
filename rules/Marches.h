// The kinds of marches.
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
};

// Items that shorten what is left of a march.
struct MarchSpeedUp {
    int itemId;
    double share;
    int gold;  // 0: not for sale
};
inline constexpr MarchSpeedUp marchSpeedUps[] = {{47, .25, 500}, {48, .5, 900}, {405, .75, 0}, {406, 1, 0}};

}  // namespace rules
