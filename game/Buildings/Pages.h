// Which page a building has, by its kind.
#pragma once

namespace BuildingPages {

void open(int kind, int posId);
void openBuildList(int posId);  // what a free tile can hold

}  // namespace BuildingPages
