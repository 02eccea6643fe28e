// The tutorial, as the screens that it leads through know it. It begins and ends steps; `Guide` shows one.
//
// While a step is shown, `NewbieGuideStep` is already the one that follows. A screen reports the moments that may end a step,
// with the steps that can follow there, and does so whether the tutorial runs or not:
//
//     GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
#pragma once

#include "game/Data/NewbieGuide.h"
#include "rules/WorldMap.h"

namespace GuideController {

bool isGuide();           // the opening tutorial, in the city and on the map, is not over
bool canOpenChatPanel();  // from the part on the map on

void startGuideByStep(int step);  // in place of the one that is shown; nothing for a number without a row
void continueGuideWhen(int from, int before);
void researchPageOpened();  // goes on with the part about research, also where it has been waiting
inline void continueResearchGuide() { continueGuideWhen(THIRD_GUIDE_ID + 1, THIRD_END_GUIDE_ID + 1); }

// While the opening tutorial runs, the map has one tile to tap, the one that it leads to.
void setNearestPos(rules::Place tile);
rules::Place getNearestPos();
bool ifValidTile(rules::Place tile);

void closeGuide();  // takes the step away; the next sync says where to go on
void overGuide();   // gives up the opening tutorial

}  // namespace GuideController
