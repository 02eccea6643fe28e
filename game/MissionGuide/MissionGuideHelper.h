// The guide that shows a player the way to what the suggested quest asks for: it brings the building into view, and then points
// at what to tap on each page that opens. It does nothing for him, keeps nothing from him, and ends silently when he goes
// elsewhere.
#pragma once

namespace MissionGuideHelper {

void registerGuide();  // in place of the one that runs
void closeMissionGUide();

// --- what the screens report, whether a guide runs or not
void isValidGuide(int chosen);  // before they act on it: a slot of the city, a kind of building, a category of research from 1
void nextGuide();               // their content is up

bool hasArrow();  // it points at something, or is on its way there

}  // namespace MissionGuideHelper
