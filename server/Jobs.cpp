/*
 * Keeps the times of a player's running jobs and applies their results when they end. `due` finds
 * the earliest end and `settle` completes the jobs that end then; both are handed to a `Timer`.
 * `complete` copies the list, clears the job, applies the result through `finish`, renews the
 * power and then tells the deeds. `timeOf`, `clear` and `finish` must agree on where each kind of
 * job is stored.
 */
#include "server/Jobs.h"

#include <algorithm>

#include "rules/Buildings.h"
#include "rules/CityTables.h"
#include "rules/Equipment.h"
#include "rules/Items.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"
#include "rules/Quests.h"
#include "rules/Research.h"
#include "rules/Vip.h"
#include "server/Buffs.h"
#include "server/Deeds.h"
#include "server/Economy.h"
#include "server/Help.h"

namespace server {

namespace {

using rules::BlockStateConfig, rules::BUILD_STATUS;

constexpr int FIRST_KIND = BlockStateConfig::BUILD, LAST_KIND = BlockStateConfig::CRAFT_EQUIP;

// --- the records of jobs

const msg::BlockState* timeOf(const msg::SyncTimeList& list, int kind) {
    // An unset message reads as its defaults, so an id or type of 0 means that no such job runs.
    // The hospital's job is judged by its presence instead. The pointer leads into the list and
    // must not be used once the job is cleared.
    auto when = [](bool runs, const auto& job) { return runs ? &job.block_state() : nullptr; };
    switch (kind) {
        case BlockStateConfig::BUILD:
            return when(list.building_states().building_id(), list.building_states());
        case BlockStateConfig::HOSPITAL:
            return when(list.has_hospital_block_state(), list.hospital_block_state());
        case BlockStateConfig::TECHNOLOGY:
            return when(list.research_state().tech_id(), list.research_state());
        case BlockStateConfig::TRAINING_TROOPS:
            return when(list.training_state().troop_type(), list.training_state());
        case BlockStateConfig::CONSTRUCTING_TRAPS:
            return when(list.training_trap_state().trap_type(), list.training_trap_state());
        case BlockStateConfig::CRAFT_EQUIP:
            return when(list.craft_equipment_block_state().equipment_instance_id(), list.craft_equipment_block_state());
    }
    for (const auto& quest : list.quest_block_state())
        if (quest.block_enum_index() == kind) return &quest.block_state();
    return nullptr;
}

void clear(msg::SyncTimeList& list, int kind) {
    switch (kind) {
        case BlockStateConfig::BUILD:
            return list.clear_building_states();
        case BlockStateConfig::HOSPITAL:
            return list.clear_hospital_block_state();
        case BlockStateConfig::TECHNOLOGY:
            return list.clear_research_state();
        case BlockStateConfig::TRAINING_TROOPS:
            return list.clear_training_state();
        case BlockStateConfig::CONSTRUCTING_TRAPS:
            return list.clear_training_trap_state();
        case BlockStateConfig::CRAFT_EQUIP:
            return list.clear_craft_equipment_block_state();
    }
    // Quest jobs share one list, so just those of this kind are taken out and the others keep
    // running.
    auto& quests = *list.mutable_quest_block_state();
    quests.erase(std::remove_if(quests.begin(), quests.end(), [kind](auto& quest) { return quest.block_enum_index() == kind; }),
                 quests.end());
}

// --- the results of jobs

void growCity(Player& player, int level) {
    if (const auto* reward = rules::cityUpgradeReward.find(level)) {
        for (const auto& item : reward->itemReward) addItem(player, item.id, item.num);
        changeResources(player, reward->resReward);
    }
    // `construct` raises the level by one at a time, so this exact level cannot be skipped.
    // Teleports left over then are set to 0, while their entries stay.
    if (level != rules::NEWBIE_ENDS) return;
    for (auto& item : *player.mutable_game()->mutable_items())
        if (item.item() == rules::NEWBIE_TELEPORT) item.set_item_num(0);
}

std::vector<Deed> construct(Player& player, const msg::BuildingJob& job) {
    auto& buildings = *player.mutable_game()->mutable_buildings();
    auto found = std::find_if(buildings.begin(), buildings.end(), [&](auto& b) { return b.id() == job.building_id(); });
    // A building that is gone yields no deed, and neither does a demolition.
    if (found == buildings.end()) return {};
    if (job.state() == BUILD_STATUS::BUILDING_DECONSTRUCT) {
        buildings.erase(found);
        return {};
    }
    found->set_level(found->level() + 1);
    if (auto* row = rules::getBuildingInfoByLevel(found->config_id(), found->level())) gainExpWithBuff(player, row->commanderExp);
    if (found->config_id() == rules::BUILDING_ID_STRONG_HOLD) growCity(player, found->level());
    return {{Deed::built, found->config_id(), 1, found->level()}};
}

std::vector<Deed> research(Player& player, int techId) {
    // Tech ids start at 1, and the list is only as long as was needed so far. For tech 5 and a
    // list of 3 levels, two zeros are appended and the entry at index 4 rises to 1.
    auto& levels = *player.mutable_game()->mutable_user_info()->mutable_tech_points();
    while (levels.size() < techId) levels.Add(0);
    int level = ++levels[techId - 1];
    if (const auto* row = rules::getTechLevel(techId, level)) gainExpWithBuff(player, row->commanderExp);
    return {{Deed::researched, techId, 1, level}};
}

std::vector<Deed> repair(Player& player, const msg::HospitalBlockState& job) {
    std::vector<Deed> deeds;
    for (const auto& unit : job.current_heal_unit()) {
        // The healed units are matched to the wounded by id, and the count of wounded stops at 0
        // instead of going negative.
        for (auto& wounded : *player.mutable_game()->mutable_heal_unit_list())
            if (wounded.id() == unit.id()) wounded.set_number(std::max<int64_t>(0, wounded.number() - unit.number()));
        addTroops(player, unit.id(), unit.number());
        deeds.push_back({Deed::repaired, unit.id(), unit.number()});
    }
    return deeds;
}

std::vector<Deed> train(Player& player, const msg::TrainingTroopState& job) {
    addTroops(player, job.troop_type(), job.troop_num());
    return {{Deed::trained, job.troop_type(), job.troop_num()}};
}

std::vector<Deed> buildTraps(Player& player, const msg::TrainingTrapState& job) {
    addTraps(player, job.trap_type(), job.trap_num());
    return {{Deed::builtTraps, job.trap_type(), job.trap_num()}};
}

std::vector<Deed> craft(Player& player, const msg::CraftEquipmentJob& job) {
    auto& piece = *player.mutable_game()->add_equipment();
    piece.set_instance_id(job.equipment_instance_id());
    piece.set_id(job.equipment_id());
    return {{Deed::crafted, piece.id(), 1, rules::equipment.at(piece.id()).property}};
}

void finishQuest(Player& player, const msg::QuestJob& job) {
    auto& quests = *player.mutable_game()->mutable_quest_info()->mutable_repeat_quest_info()->mutable_repeat_quest_bean();
    // Quest types count from 1 and each has its own job kind: type 1 belongs to `QUEST_DAILY`,
    // type 2 to the kind after it. The index then picks the quest within its type.
    for (auto& quest : quests)
        if (quest.repeat_quest_type() + BlockStateConfig::QUEST_DAILY - 1 == job.block_enum_index() &&
            quest.repeat_quest_index() == job.repeat_quest_index())
            quest.set_quest_status(TIMEOUT_QUEST_STATUS_DONE);
}

// Applies the result of a job, such as new troops. Returns the deeds that it counts as.
std::vector<Deed> finish(Player& player, const msg::SyncTimeList& list, int kind) {
    switch (kind) {
        case BlockStateConfig::BUILD:
            return construct(player, list.building_states());
        case BlockStateConfig::HOSPITAL:
            return repair(player, list.hospital_block_state());
        case BlockStateConfig::TECHNOLOGY:
            return research(player, list.research_state().tech_id());
        case BlockStateConfig::TRAINING_TROOPS:
            return train(player, list.training_state());
        case BlockStateConfig::CONSTRUCTING_TRAPS:
            return buildTraps(player, list.training_trap_state());
        case BlockStateConfig::CRAFT_EQUIP:
            return craft(player, list.craft_equipment_block_state());
    }
    for (const auto& quest : list.quest_block_state())
        if (quest.block_enum_index() == kind) finishQuest(player, quest);
    return {};
}

void complete(World& world, Player& player, int kind) {
    // This must be a copy, not a reference: `forgetJob` clears the job, and `finish` still needs
    // its building, units or quest.
    msg::SyncTimeList list = player.game().time_list();
    forgetJob(world, player, kind);
    const std::vector<Deed> deeds = finish(player, list, kind);
    // Computed after the result is applied and before the deeds are told, so those who hear of a
    // deed find the new power in the player.
    player.mutable_game()->mutable_user_info()->set_power(powerOf(player));
    for (const Deed& deed : deeds) tellDeed(world, player, deed);
}

// --- the ends of jobs

double due(const Player& player) {
    // 0 stands for no running job.
    double next = 0;
    for (int kind = FIRST_KIND; kind <= LAST_KIND; ++kind)
        if (const auto* job = timeOf(player.game().time_list(), kind))
            if (double end = rules::getEndTime(*job); next == 0 || end < next) next = end;
    return next;
}

void settle(World& world, Player& player) {
    // The earliest end serves as the present, not the clock. With ends at 100, 100 and 160, one
    // call completes the first two, and the third waits for a later call even if 160 has passed as
    // well. Jobs are thus completed in the order of their ends.
    double now = due(player);
    for (int kind = FIRST_KIND; kind <= LAST_KIND; ++kind)
        if (const auto* job = timeOf(player.game().time_list(), kind); job && rules::getEndTime(*job) <= now)
            complete(world, player, kind);
}

const Timer jobs{due, settle};

}  // namespace

msg::BlockState* findJob(Player& player, int kind) {
    // The cast only takes back the const that `timeOf` adds, since the list itself belongs to a
    // mutable player.
    return const_cast<msg::BlockState*>(timeOf(*player.mutable_game()->mutable_time_list(), kind));
}

// A job that takes time has its start and duration rounded up, since `rules::getEndTime` ends each job a second early. Otherwise,
// many short jobs would be faster than one long job.
msg::BlockState startJob(const World& world, double seconds) {
    msg::BlockState time;
    // At time 100.3, a job of 59.2 seconds gets start 101 and duration 60. A job of 0 seconds gets
    // start 100 instead, so that it does not begin in the future.
    time.set_start_time(seconds > 0 ? rules::MathCeil(world.now()) : int64_t(world.now()));
    time.set_duration(rules::MathCeil(seconds));
    return time;
}

void shortenJob(const World& world, msg::BlockState& job, int64_t seconds) {
    // Speed-ups add up in their own field, while start and duration stay as they were. With 300
    // seconds left, a speed-up of 3600 adds 300.
    job.set_speed_up_time(job.speed_up_time() + std::min(seconds, rules::blockLeftTime(job, world.now()).seconds));
}

int64_t finishPrice(const World& world, const Player& player, int kind, double seconds) {
    const auto& info = player.game().user_info();
    const auto& levels = info.svip() ? rules::svip : rules::vipInfor;
    // An expired VIP counts as none: the price is then computed with a null level. The flag `svip`
    // only selects the table in which the level is looked up.
    const auto* level = double(info.vip_expire_time()) > world.now() ? levels.find(info.vip_level()) : nullptr;
    return rules::getFinishPrice(kind, seconds, level);
}

void forgetJob(World& world, Player& player, int kind) {
    // No result is applied here, so a caller that wants one must copy the job first, as `complete`
    // does.
    clear(*player.mutable_game()->mutable_time_list(), kind);
    endHelp(world, player, kind);
}

}  // namespace server
