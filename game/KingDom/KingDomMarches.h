// The way from a button to a march to a headquarters: the checks, a warning if the player's shield would end, the march's screen.
#pragma once

#include "rules/WorldMap.h"

namespace KingDomMarches {

void scout(rules::Place dest);
void attack(rules::Place dest);
void rescue(rules::Place dest);  // an attack for the player's commander, who is held there
void rally(rules::Place dest);
void reinforce(rules::Place dest);

}  // namespace KingDomMarches
