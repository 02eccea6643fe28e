// Shows the way to the goal of the suggested quest: scrolls to the right slot, and then points at what to tap on each page that
// opens. It blocks nothing, and ends when the player goes elsewhere.
#pragma once

namespace MissionGuideHelper {

void registerGuide();  // starts the guide, or restarts it
void closeMissionGUide();

// --- calls by the screens, whether a guide runs or not
// Call it before a slot, a kind of building or a research category (from 1) opens. Any other than the next one ends the guide.
void isValidGuide(int chosen);
void nextGuide();  // points at the next target; call it when the content of a page is shown

bool hasArrow();  // also true while the ground still scrolls to the target

}  // namespace MissionGuideHelper
