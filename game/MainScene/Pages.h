// What a tap on a slot of the city opens. The page of a new building is entered in Pages.cpp.
#pragma once

void openSlot(int posId);  // the building's page, the list of what can be built, or why nothing can
