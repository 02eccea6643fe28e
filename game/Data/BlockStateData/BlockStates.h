// The jobs that may run at a time, one of each kind:
//
//     BuildingState.sync(resp.building_state());
//     if (const auto* job = ResearchState.getInfo()) show(job->tech_id(), ResearchState.getLeftTime());
//
// What a job brings when its time is up stands in BlockStates.cpp.
#pragma once

#include "game/Data/BlockStateData/TimedJob.h"

namespace msg {
class BuildingJob;
class CraftEquipmentJob;
class HospitalBlockState;
class QuestJob;
class ResearchJob;
class SyncTimeList;
class TrainingTrapState;
class TrainingTroopState;
}  // namespace msg

extern TimedJob<msg::BuildingJob> BuildingState;  // a construction, an upgrade or a demolition
extern TimedJob<msg::ResearchJob> ResearchState;
extern TimedJob<msg::TrainingTroopState> TrainingState;
extern TimedJob<msg::TrainingTrapState> TrainingTrapState;
extern TimedJob<msg::HospitalBlockState> HealingState;
extern TimedJob<msg::CraftEquipmentJob> CraftEquipmentState;
TimedJob<msg::QuestJob>& TaskState(int kind);  // the timed quests: 1 daily, 2 alliance, 3 VIP

// Everything that runs, after a sync.
void syncTimeList(const msg::SyncTimeList& list);

// What is being done to a building: one of rules::BUILD_STATUS.
int getBuildStateByBuildId(int64_t buildingId);
bool isBeingDemolished(int kind);  // of a building that a city has once

// Gives the player what his command center brings with a level.
void syncUserRes(int level);
