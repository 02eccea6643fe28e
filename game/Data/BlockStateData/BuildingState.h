// The one construction, upgrade or demolition that may run at a time. The client counts it down and completes it itself.
#pragma once

#include <cstdint>
#include <functional>

namespace msg {
class BuildingJob;
}

namespace BuildingState {

void syncBuildingState(const msg::BuildingJob& job);
const msg::BuildingJob* getBuildingInfo();                // nullptr when none runs
struct Left {
    int64_t seconds = 0;
    double share = 0;
};
Left getLeftTime();
void complete();                                          // the time is up: the building has its new level
void clearup();

// Told when a job ends, with the tile it was for.
void onCompleted(std::function<void(int posId)> listener);

}  // namespace BuildingState
