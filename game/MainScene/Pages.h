// What a tap on a slot of the city opens. Who builds the page of a building enters it in Pages.cpp.
#pragma once

void openSlot(int posId);  // the building's page, the list of what can be built, or why nothing can
