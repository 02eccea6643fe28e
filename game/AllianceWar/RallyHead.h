// The header that the lists of wars and the page of a rally share (rallyHead.lyt): attacker, target, number of troops, and time.
#pragma once

#include "engine/Node.h"
#include "game/Data/RallyDataHelper.h"
#include "rules/WorldMap.h"

// Whose rallies: the alliance's own, or those of enemies, against which it sends reinforcements.
enum class ALLY_TYPE { ALLY = 1, REIN };
inline Rallies& ralliesOf(ALLY_TYPE type) {
    return type == ALLY_TYPE::ALLY ? RallyDataHelper::rallies() : RallyDataHelper::defendRallies();
}

inline bool isAtHeadquarters(const msg::RallyInfo& rally) { return rules::Place(rally.dest_pos()).isHeadquarters(); }
void showRallyHead(engine::Node& head, const msg::RallyRecord& rally, ALLY_TYPE type);
