// The player's timed jobs. Of each kind, one can run at a time:
//
//     BuildingState.sync(resp.building_state());
//     if (const auto* job = ResearchState.getInfo()) show(job->tech_id(), ResearchState.getLeftTime());
//
// BlockStates.cpp defines what happens when a job is done.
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

// Loads all running jobs from a sync.
void syncTimeList(const msg::SyncTimeList& list);

// Returns the state of a building: one of rules::BUILD_STATUS.
int getBuildStateByBuildId(int64_t buildingId);
bool isBeingDemolished(int kind);  // for kinds of which a city has only one building

// Gives the player the reward for a level of the command center.
void syncUserRes(int level);
