// Shows the way to the goal of the suggested quest: scrolls to the building, and then points at what to tap on each page that
// opens. It blocks nothing, and ends when the player goes elsewhere.
#pragma once

namespace MissionGuideHelper {

void registerGuide();  // starts the guide, or restarts it
void closeMissionGUide();

// --- calls by the screens, whether a guide runs or not
void isValidGuide(int chosen);  // before a slot, kind of building or research category (from 1) opens; a wrong one ends the guide
void nextGuide();               // when the content of a page is shown: points at the next target

bool hasArrow();  // also true while the ground still scrolls to the target

}  // namespace MissionGuideHelper
