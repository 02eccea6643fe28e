// The player's buildings, by the tile they stand on.
#pragma once

#include <map>

namespace msg {
class BuildingRecord;
}

namespace BuildingDataHelper {

void setBuildingData(const msg::BuildingRecord& record);
const std::map<int, msg::BuildingRecord>& all();
const msg::BuildingRecord* getBuildingByPosId(int posId);    // nullptr for a free tile
void updateBuildingLv(int posId, int delta);

}  // namespace BuildingDataHelper
