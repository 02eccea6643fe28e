/*
 * Holds at most one construction, with a repeating timer that calls complete() when no time is
 * left. Completing removes the job, raises the building on its tile by one level and then tells
 * the listener, whereas clearup() only drops the job and its timer.
 */
#include "game/Data/BlockStateData/BuildingState.h"

#include <optional>

#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"
#include "rules/Numbers.h"

namespace {

struct Held {
    std::optional<msg::BuildingJob> job;
    Timers timers;
};
Synced<Held> held;
std::function<void(int)> completed;

}  // namespace

namespace BuildingState {

void syncBuildingState(const msg::BuildingJob& job) {
    if (!job.building_id()) return;
    held->job = job;
    // Without this, the timer of a replaced job would go on beside the new one.
    held->timers.clear();
    held->timers.every(1, [] {
        if (getLeftTime().seconds <= 0) complete();
    });
}

const msg::BuildingJob* getBuildingInfo() { return held->job ? &*held->job : nullptr; }

Left getLeftTime() {
    if (!held->job) return {};
    const auto& time = held->job->block_state();
    auto [seconds, share] = rules::blockLeftTime(double(time.start_time()), double(time.duration()), double(time.speed_up_time()), System::getEpochTime());
    return {seconds, share};
}

void complete() {
    if (!held->job) return;
    // Copied first, as clearup() destroys the record.
    int posId = held->job->pos_id();
    clearup();
    if (const auto* building = BuildingDataHelper::getBuildingByPosId(posId)) {
        BuildingDataHelper::updateBuildingLv(posId, 1);
        if (const auto* row = rules::getBuildingInfoByLevel(building->config_id(), building->level())) UserData::increasePower(row->power);
    }
    // Told last, so a job that the listener starts is not cleared again.
    if (completed) completed(posId);
}

void clearup() {
    held->job.reset();
    held->timers.clear();
}

void onCompleted(std::function<void(int)> listener) { completed = std::move(listener); }

}  // namespace BuildingState
