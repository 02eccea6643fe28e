/*
 * Lists what a building needs for its next level and what the player gains from it. `setup` turns
 * each condition from the rules into an entry of a `ConditionList`, together with the state of the
 * building queue. The list is created there, so `refresh` may run only after `setup`.
 */
#include "game/BuildingsHelper/BuildingContent.h"

#include <algorithm>

#include "engine/Layout.h"
#include "game/BuildingsHelper/BuildingsConfigController.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "proto/building.pb.h"
#include "rules/Items.h"

using rules::BuildCondition;

namespace {

ConditionList::Condition describe(const BuildCondition& condition) {
    if (condition.sort == BuildCondition::resource) return ConditionList::ofResource(condition.id, condition.num);
    if (condition.sort == BuildCondition::building) return ConditionList::ofBuilding(condition.id, int(condition.num));
    // What is neither a resource nor a building is an item, and an id that `itemConfig` does not
    // know throws.
    const auto& item = rules::itemConfig.at(condition.id);
    // The amount held is passed as a function, so it can be asked for again later. It copies the
    // condition, because the reference ends with the caller's list.
    auto held = [condition] { return BuildingsConfigController::getHeld(condition); };
    ConditionList::Way way{GetLanByKey("获取道具"), [condition] { CommonUseSpePanel::open(condition.id, condition.num); }};
    return {GetLanByKey(item.itemName), item.itemIcon, condition.num, held, way};
}

std::string queueState() {
    const auto* job = BuildingState.getInfo();
    if (!job) return GetLanByKey("建筑队列空闲");
    const char* words[] = {"未知", "正在建造", "正在升级", "正在拆除"};
    const auto* building = BuildingDataHelper::getBuildingDataByBuildId(job->building_id());
    // States outside the table are clamped: 7 reads as the last entry and -1 as the first.
    std::string state = GetLanByKey(words[std::clamp(job->state(), 0, 3)]);
    // If the building is not found, the state is shown without a name.
    return building ? captioned(GetLanByKey(rules::buildingList.at(building->config_id()).buildingName), state) : state;
}

}  // namespace

void BuildingContent::setup() {
    load("buildingContent.lyt");
    engine::Node& list = node("list").inside();
    conditions.emplace(list);
    conditions->addTitle(GetLanByKey("升级条件"));
    conditions->addQueue("commonIcon_building.png", rules::BlockStateConfig::BUILD, queueState);
    auto needed = rules::getBuildUpCondition(kind, level + 1);
    // Conditions are added from last to first: A, B, C in the rules appear as C, B, A.
    for (auto condition = needed.rbegin(); condition != needed.rend(); ++condition) conditions->add(describe(*condition));
    // Without a row for the next level there are no rewards to list.
    if (const auto* row = rules::getBuildingInfoByLevel(kind, level + 1)) conditions->addRewards(row->commanderExp, row->power);

    list.add(engine::Layout::load("commonPanelMoreInfor.lyt", list.size()));
    // The description opens for the current level, not for the next one.
    node<engine::Button>("upgradeCenterBtn").onClick([this] { CommonDescPanel::openBuilding(kind, level); });
}
