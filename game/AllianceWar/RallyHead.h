// What the war lists and the page of one rally both say of it, rallyHead.lyt: who against whom, with how many, and when.
#pragma once

#include "engine/Node.h"
#include "game/Data/RallyDataHelper.h"
#include "rules/WorldMap.h"

// The alliance's own rallies, and those of its enemies, which it answers with reinforcements.
enum class ALLY_TYPE { ALLY = 1, REIN };
inline Rallies& ralliesOf(ALLY_TYPE type) {
    return type == ALLY_TYPE::ALLY ? RallyDataHelper::rallies() : RallyDataHelper::defendRallies();
}

inline bool isAtHeadquarters(const msg::RallyInfo& rally) { return rules::Place(rally.dest_pos()).isHeadquarters(); }
void showRallyHead(engine::Node& head, const msg::RallyRecord& rally, ALLY_TYPE type);
