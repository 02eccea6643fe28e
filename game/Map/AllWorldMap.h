// The overview of all kingdoms, a scene above the city or the world map. A tap on an open kingdom shows its ruler, and a button
// that leads to its headquarters.
#pragma once

namespace AllWorldMap {

void open();  // does nothing if it is open

}
