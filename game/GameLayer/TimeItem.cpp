/*
 * Builds a row for each running job, with name, icon, time left and the one action that suits it
 * now. `getJobItems` asks the job states in a fixed order, which is also the order of the rows,
 * and passes each running job to `add`, where `offer` picks the button, the bar and the action.
 * The list is built anew at each call and the rows outlive it, so an action carries the values it
 * needs as copies.
 */
#include "game/GameLayer/TimeItem.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/TimeList.h"
#include "proto/sync.pb.h"
#include "rules/Equipment.h"
#include "rules/IconNames.h"
#include "rules/Quests.h"
#include "rules/Research.h"
#include "rules/Troops.h"

using rules::BlockStateConfig, rules::TIME_LIST_ICON;

namespace {

// Offers to finish for free if possible, else to ask for help, else to speed up the job.
void offer(TimeItem& item, int kind) {
    // The server may already have ended a job that is due, so it is too late to ask for help.
    int help = AnyJob::running(kind)->isDue() ? 0 : rules::getHelpType(kind);
    // The order of the branches sets the priority: a job that can end for free offers neither help
    // nor speed-up. A due job has help 0, so if it is not free it falls through to the speed-up,
    // even for a member of an alliance. Button and bar share a colour, so change their pictures
    // together.
    if (JobRequests::isFree(kind)) {
        item.actionText = GetLanByKey("免费");
        item.actionPicture = "btn_purple_256_90.png";
        item.barPicture = "common_progress_purple_fix_8_0_8_0.png";
        item.action = [] { JobRequests::finishFree(); };
    } else if (help && AllianceDataHelper::haveJoinedAlliance() && !AllianceHelpHelper::getIsHelp(help)) {
        item.actionText = GetLanByKey("帮助");
        item.actionPicture = "btn_yellow_256_90.png";
        item.barPicture = "common_progress_yellow_fix_8_0_8_0.png";
        item.action = [help] { JobRequests::applyHelp(help); };
    } else {
        item.actionText = GetLanByKey("加速");
        item.actionPicture = "btn_blue_256_90.png";
        item.barPicture = "common_progress_blue_fix_8_0_8_0.png";
        item.action = [kind] { TimeList::openSpeedUp(kind); };
    }
}

}  // namespace

std::vector<TimeItem> getJobItems() {
    std::vector<TimeItem> items;
    auto add = [&items](const char* key, int kind, int icon, const std::string& name) {
        // The values fill the first four fields of TimeItem by position, so a new field must not
        // come between them. The job of this kind must be running, as the result is used without a
        // check; the conditions below see to that.
        items.push_back({key, icon, name, AnyJob::running(kind)->getLeftTime()});
        items.back().job = kind;
        // `offer` writes straight into the new row. The reference into the vector is used up
        // before the next push_back, which may move the rows.
        offer(items.back(), kind);
    };
    if (const auto* job = BuildingState.getInfo()) {
        auto [name, level] = BuildingDataHelper::getBuildingById(job->building_id());
        add("build", BlockStateConfig::BUILD, TIME_LIST_ICON::BUILDING, leveled(name, level));
    }
    if (const auto* job = ResearchState.getInfo()) {
        std::string name = GetLanByKey(rules::tech.at(job->tech_id()).techName);
        // The job leads to the level after the present one: research on a technology at level 4 is
        // listed with level 5.
        int level = UserData::getTechLv(job->tech_id()) + 1;
        add("tech", BlockStateConfig::TECHNOLOGY, TIME_LIST_ICON::TECHNOLOGY, leveled(name, level));
    }
    if (const auto* job = TrainingState.getInfo()) {
        std::string name = counted(GetLanByKey(rules::troopConfig.at(job->troop_type()).troopName), double(job->troop_num()));
        add("training", BlockStateConfig::TRAINING_TROOPS, TIME_LIST_ICON::TRAINING, name);
    }
    if (const auto* job = TrainingTrapState.getInfo()) {
        std::string name = counted(GetLanByKey(rules::trapConfig.at(job->trap_type()).troopName), double(job->trap_num()));
        add("traps", BlockStateConfig::CONSTRUCTING_TRAPS, TIME_LIST_ICON::WALL, name);
    }
    if (HealingState.isRunning()) add("healing", BlockStateConfig::HOSPITAL, TIME_LIST_ICON::HEAL, GetLanByKey("维修部队"));
    if (const auto* job = CraftEquipmentState.getInfo()) {
        std::string name = GetLanByKey(rules::equipment.at(job->equipment_id()).equipName);
        add("crafting", BlockStateConfig::CRAFT_EQUIP, TIME_LIST_ICON::CRAFTING, name);
    }
    if (TaskState(rules::DAILY_QUEST).isRunning())
        add("questDaily", BlockStateConfig::QUEST_DAILY, TIME_LIST_ICON::REPUTATION_QUEST, GetLanByKey("每日任务"));
    if (TaskState(rules::ALLIANCE_QUEST).isRunning())
        add("questAlliance", BlockStateConfig::QUEST_ALLIANCE, TIME_LIST_ICON::ALLIANCE_QUEST, GetLanByKey("联盟任务"));
    if (TaskState(rules::VIP_QUEST).isRunning())
        add("questVip", BlockStateConfig::QUEST_VIP, TIME_LIST_ICON::VIP_REQUEST, GetLanByKey("VIP任务"));
    return items;
}
