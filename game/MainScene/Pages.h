// Opens what belongs to a tapped slot of the city. Each kind of building registers its page by a BuildingPage.
#pragma once

void openSlot(int posId);  // the building's page, the list of what can be built, or a notice that the slot is locked
