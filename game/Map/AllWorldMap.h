// The overview of all kingdoms, as a scene above the city or the world map. A tap on a kingdom shows who rules it, and offers to
// go to its headquarters.
#pragma once

namespace AllWorldMap {

void open();  // does nothing if it is open

}
