/*
 * Defines the timed jobs and what the end of each does to the player's data. sync() stores a
 * record and runs its begun step, if it has one; when the time is up, AnyJob::endAllDue() has the
 * record taken out and passed to the step here that applies the result. The job no longer counts
 * as running at that point, so these steps work from the record they are given. syncTimeList()
 * feeds a whole sync into the jobs.
 */
#include "game/Data/BlockStateData/BlockStates.h"

#include <algorithm>

#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/RewardTip.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/TaskData.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "proto/sync.pb.h"
#include "rules/CityTables.h"
#include "rules/Equipment.h"
#include "rules/Items.h"
#include "rules/Quests.h"
#include "rules/Research.h"

using rules::BlockStateConfig;
using rules::BUILD_STATUS;

namespace {

// --- construction

bool isConstruction(const msg::BuildingJob& job) {
    // Rejects a record without a building or with a state outside the range above NORMAL up to
    // DECONSTRUCT; sync() then leaves the running job as it is.
    return job.building_id() && job.state() > BUILD_STATUS::BUILDING_NORMAL && job.state() <= BUILD_STATUS::BUILDING_DECONSTRUCT;
}

void constructionBegun(const msg::BuildingJob& job) {
    const auto* building = BuildingDataHelper::getBuildingByPosId(job.pos_id());
    if (!building) return;
    Hooks::changeSurface(job.pos_id(), building->config_id(), building->level(), job.state());
    AudioProxy::playEffect(AudioConfig::buildBuilding);
}

// Takes a copy, since updateBuildingInfo() with nullptr clears the tile's record, while the
// position and kind are still needed for the surface.
void demolish(msg::BuildingRecord building) {
    UserData::increasePower(-rules::getBuildingPower(building.config_id(), building.level()));
    BuildingDataHelper::updateBuildingInfo(building.pos_id(), nullptr);
    Hooks::removeSurface(building.pos_id(), building.config_id());
    AudioProxy::playEffect(AudioConfig::buildingDestruct);
}

void raise(msg::BuildingRecord building) {
    // The new level is worked out before the stored one is raised: a building at 4 gets the row,
    // power and surface of level 5. Without a row for it the level still rises, but gives no
    // experience or power.
    int kind = building.config_id(), level = building.level() + 1;
    BuildingDataHelper::updateBuildingLv(building.pos_id(), 1);
    if (const auto* row = rules::getBuildingInfoByLevel(kind, level)) {
        CommaderData::increaseExpWidthBuff(row->commanderExp);
        UserData::increasePower(row->power);
    }
    Hooks::changeSurface(building.pos_id(), kind, level, BUILD_STATUS::BUILDING_NORMAL);
    AudioProxy::playEffect(AudioConfig::buildingCompleted);
    // Only the command center goes on from here: its new level also brings the upgrade reward and
    // the city hook.
    if (kind != rules::BUILDING_ID_STRONG_HOLD) return;
    syncUserRes(level);
    Hooks::cityLevelUp(level);
}

void constructionDone(const msg::BuildingJob& job) {
    // Comes before the early return, so that the request goes away even if the tile has no
    // building; otherwise getIsHelp() would keep reporting it.
    AllianceHelpHelper::removeHelpInfoByType(rules::HelpType::BUILD);
    const auto* building = BuildingDataHelper::getBuildingByPosId(job.pos_id());
    if (!building) return;
    // Read now, because demolish() removes the record that `building` points to.
    int kind = building->config_id();
    job.state() == BUILD_STATUS::BUILDING_DECONSTRUCT ? demolish(*building) : raise(*building);
    Hooks::constructionEnded(kind, job.state());
}

// --- other jobs

void researchDone(const msg::ResearchJob& job) {
    int techId = job.tech_id();
    // The level is read back after the increase, so the row is that of the level just reached.
    UserData::increaseTechLv(techId, 1);
    int level = UserData::getTechLv(techId);
    if (const auto* row = rules::getTechLevel(techId, level)) {
        CommaderData::increaseExpWidthBuff(row->commanderExp);
        UserData::increasePower(row->power);
    }
    AllianceHelpHelper::removeHelpInfoByType(rules::HelpType::TECHNOLOGY);
    AudioProxy::playEffect(AudioConfig::technologySuccess);
}

void troopsTrained(const msg::TrainingTroopState& job) {
    TroopTrapData::increaseTroopInfo(job.troop_type(), job.troop_num());
    AudioProxy::playEffect(AudioConfig::trainingComplete);
}

void trapsBuilt(const msg::TrainingTrapState& job) {
    TroopTrapData::increaseTrapInfo(job.trap_type(), job.trap_num());
    AudioProxy::playEffect(AudioConfig::trainingComplete);
}

// Moves the repaired units from the list of the wounded to the troops.
void repairDone(const msg::HospitalBlockState& job) {
    AllianceHelpHelper::removeHelpInfoByType(rules::HelpType::HOSPITAL);
    HospitalDataHelper::bringHome(job.current_heal_unit());
}

void equipmentCrafted(const msg::CraftEquipmentJob& job) {
    EquipMaterialGemHelper::syncEquipment(job.equipment_instance_id(), job.equipment_id());
    RewardTip(rules::Notice::crafted, GetLanByKey(rules::equipment.at(job.equipment_id()).equipName));
}

void questDone(const msg::QuestJob& job) {
    // Only marks the quest as done; the reward is still to be claimed, as the dialog says.
    int kind = rules::questKindOf(job.block_enum_index());
    TaskData::setRepeatQuestState(kind, job.repeat_quest_index(), TIMEOUT_QUEST_STATUS_DONE);
    RewardTipDialog::add(GetLanByKey("任务完成"), TaskData::getRepeatTaskName(kind) + GetLanByKey("任务完成,请领取奖励!"),
                         fillText("questIcon_event_%d.png", kind));
}

bool isQuest(const msg::QuestJob& job) { return job.has_block_state(); }
// The order must follow the quest kinds, because TaskState() derives the index from the kind.
TimedJob<msg::QuestJob> quests[] = {{BlockStateConfig::QUEST_DAILY, {isQuest, questDone}},
                                    {BlockStateConfig::QUEST_ALLIANCE, {isQuest, questDone}},
                                    {BlockStateConfig::QUEST_VIP, {isQuest, questDone}}};

}  // namespace

// The constructor of AnyJob registers each of these objects under its kind, which is how
// AnyJob::running() and endAllDue() reach them.
TimedJob<msg::BuildingJob> BuildingState{BlockStateConfig::BUILD, {isConstruction, constructionDone, constructionBegun}};
TimedJob<msg::ResearchJob> ResearchState{BlockStateConfig::TECHNOLOGY,
                                         {[](auto& job) { return job.tech_id() != 0; }, researchDone}};
TimedJob<msg::TrainingTroopState> TrainingState{BlockStateConfig::TRAINING_TROOPS,
                                                {[](auto& job) { return job.troop_type() != 0; }, troopsTrained}};
TimedJob<msg::TrainingTrapState> TrainingTrapState{BlockStateConfig::CONSTRUCTING_TRAPS,
                                                   {[](auto& job) { return job.trap_type() != 0; }, trapsBuilt}};
TimedJob<msg::HospitalBlockState> HealingState{BlockStateConfig::HOSPITAL,
                                               {[](auto& job) { return job.has_block_state(); }, repairDone}};
TimedJob<msg::CraftEquipmentJob> CraftEquipmentState{
    BlockStateConfig::CRAFT_EQUIP, {[](auto& job) { return job.equipment_instance_id() != 0; }, equipmentCrafted}};
TimedJob<msg::QuestJob>& TaskState(int kind) {
    // Kinds start at 1, so VIP, 3, is at index 2. A kind out of range ends up at the nearest one:
    // 0 at daily, 7 at VIP.
    return quests[std::clamp<int>(kind, rules::DAILY_QUEST, rules::VIP_QUEST) - rules::DAILY_QUEST];
}

void syncTimeList(const msg::SyncTimeList& list) {
    // sync() ignores a record that means no job, so a list without a job does not stop one that
    // runs here.
    BuildingState.sync(list.building_states());
    TrainingState.sync(list.training_state());
    TrainingTrapState.sync(list.training_trap_state());
    ResearchState.sync(list.research_state());
    HealingState.sync(list.hospital_block_state());
    // Kind 0 is skipped, since TaskState() would turn it into the daily quest.
    for (const auto& quest : list.quest_block_state())
        if (int kind = rules::questKindOf(quest.block_enum_index())) TaskState(kind).sync(quest);
    CraftEquipmentState.sync(list.craft_equipment_block_state());
}

int getBuildStateByBuildId(int64_t buildingId) {
    const auto* job = BuildingState.getInfo();
    // One construction runs at a time, so a building other than the job's is in the normal state.
    return job && job->building_id() == buildingId ? job->state() : BUILD_STATUS::BUILDING_NORMAL;
}

bool isBeingDemolished(int kind) {
    const auto* building = BuildingDataHelper::getBuildingByConfigId(kind);
    return building && getBuildStateByBuildId(building->id()) == BUILD_STATUS::BUILDING_DECONSTRUCT;
}

void syncUserRes(int level) {
    const auto* reward = rules::cityUpgradeReward.find(level);
    if (!reward) return;
    for (const auto& item : reward->itemReward) ItemData::increaseItemByType(item.id, item.num);
    UserData::increaseResources(reward->resReward);
    if (level == rules::NEWBIE_ENDS) ItemData::removeItemLevel6();
}
