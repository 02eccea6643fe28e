// The overview of all kingdoms, a scene above the city or the world map. A tap on a kingdom shows its ruler, and leads to its
// headquarters.
#pragma once

namespace AllWorldMap {

void open();  // does nothing if it is open

}
