// Leads from a button to a march to a headquarters: the checks, a warning if the player's shield would end, and the page of the
// march.
#pragma once

#include "rules/WorldMap.h"

namespace KingDomMarches {

void scout(rules::Place dest);
void attack(rules::Place dest);
void rescue(rules::Place dest);  // an attack to free the player's commander, who is held there
void rally(rules::Place dest);
void reinforce(rules::Place dest);

}  // namespace KingDomMarches
