// The interface of the tutorial for other screens. It begins and ends steps; `Guide` shows one.
//
// While a step is shown, `NewbieGuideStep` is already the next one. When something happens that may end a step, the screen
// reports it with the range of steps that can follow, whether the tutorial runs or not:
//
//     GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
#pragma once

#include "game/Data/NewbieGuide.h"
#include "rules/WorldMap.h"

namespace GuideController {

bool isGuide();           // whether the opening tutorial, in the city and on the map, still runs
bool canOpenChatPanel();  // true once the tutorial leads to the map

void startGuideByStep(int step);  // closes the shown step, and goes on from this one if it exists
void continueGuideWhen(int from, int before);
void researchPageOpened();  // moves the research tutorial on to that page, even if it has not begun; it never goes back
inline void continueResearchGuide() { continueGuideWhen(THIRD_GUIDE_ID + 1, THIRD_END_GUIDE_ID + 1); }

// During the opening tutorial, only one tile of the map opens: the one to which it leads.
void setNearestPos(rules::Place tile);
rules::Place getNearestPos();
bool ifValidTile(rules::Place tile);

void closeGuide();  // removes the step; after the next sync, the tutorial continues
void overGuide();   // skips the rest of the opening tutorial

}  // namespace GuideController
