#include "game/Data/BuildingDataHelper.h"

#include "game/Core/State.h"
#include "proto/building.pb.h"

namespace {
Synced<std::map<int, msg::BuildingRecord>> buildings;
}

namespace BuildingDataHelper {

void setBuildingData(const msg::BuildingRecord& record) { (*buildings)[record.pos_id()] = record; }
const std::map<int, msg::BuildingRecord>& all() { return *buildings; }

const msg::BuildingRecord* getBuildingByPosId(int posId) {
    auto found = buildings->find(posId);
    return found == buildings->end() ? nullptr : &found->second;
}

void updateBuildingLv(int posId, int delta) {
    auto found = buildings->find(posId);
    if (found != buildings->end()) found->second.set_level(found->second.level() + delta);
}

}  // namespace BuildingDataHelper
