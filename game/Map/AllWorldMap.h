// All kingdoms on one drawn map, as a scene above the city or the world map. A tap on one tells who rules it, and leads to its
// headquarters.
#pragma once

namespace AllWorldMap {

void open();  // unless it is open

}
