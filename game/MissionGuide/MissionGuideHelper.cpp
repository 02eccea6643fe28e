/*
 * Turns the goal of the suggested quest into a series of taps and leads the player along it.
 * registerGuide() works out the way, stores its steps in `ahead` and points at the slot in the
 * city. When the player opens something, isValidGuide() compares the choice with the front step
 * but leaves it there. Once the page shows its content, nextGuide() takes that step and points at
 * its node. So the check must come before nextGuide(), which would otherwise remove the step to
 * compare with. A wrong choice or a missing node ends the guide.
 */
#include "game/MissionGuide/MissionGuideHelper.h"

#include <deque>
#include <optional>

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/SetHelper.h"
#include "game/Core/Start.h"
#include "game/Core/State.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/GameLayer/HudEntries.h"
#include "game/MainScene/MainScene.h"
#include "game/MissionGuide/MissionArrow.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Question/QuestHelper.h"
#include "proto/building.pb.h"
#include "proto/research.pb.h"
#include "proto/troops.pb.h"
#include "rules/Buildings.h"
#include "rules/Research.h"

using rules::Goal, std::to_string;

namespace {

// A page on the way to the goal: the slot, kind or category that opens it, and the address of the node to tap there.
struct Step {
    int chosen;
    std::string address;
};
struct Way {
    int posId = 0;  // the slot where it begins; 0 if the city has no such slot
    std::deque<Step> steps;
};
// The steps still to come. Empty while no guide runs, and also once the arrow points at the last
// target.
Loaded<std::deque<Step>> ahead;

// Say the kind is 7, with a nonzero buildingType, and slot 12 is free. The arrow starts at slot
// 12; choosing 12 leads to "BuildingList/building_7", and choosing 7 then leads to
// "BuildingPanel/buildNewBtn".
Way wayToBuild(int kind) {
    int posId = BuildingDataHelper::getBlankPos(kind);
    std::string list = rules::buildingList.at(kind).buildingType ? "BuildingList" : "RuralBuildingList";
    return {posId, {{posId, list + "/building_" + to_string(kind)}, {kind, "BuildingPanel/buildNewBtn"}}};
}

Way wayInto(int posId, std::string outlet) { return {posId, {{posId, "BuildingPanel/" + outlet}}}; }

// Two pages: for technology 31 in category 2, the building's panel with "tree2", and then, once
// category 2 is chosen, "TechTreePanel/teckNode31".
Way wayToResearch(int techId) {
    int category = rules::tech.at(techId).techTab;
    Way way = wayInto(BuildingDataHelper::getMaxBuildPosId(rules::BUILDING_ID_TECHNOLOGY), "tree" + to_string(category));
    way.steps.push_back({category, "TechTreePanel/teckNode" + to_string(techId)});
    return way;
}

// Returns the slot where such a building is being built or upgraded to at least that level, or 0.
int siteUnderWay(int kind, int level) {
    const auto* job = BuildingState.getInfo();
    const auto* building = job ? BuildingDataHelper::getBuildingDataByBuildId(job->building_id()) : nullptr;
    bool rises = building && job->state() != rules::BUILD_STATUS::BUILDING_DECONSTRUCT;
    // The level counts as reached when the job is done: a building of level 4 that is being
    // upgraded serves a quest for level 5, but not for 6.
    return rises && building->config_id() == kind && building->level() + 1 >= level ? building->pos_id() : 0;
}

// Leads to the button that speeds up the building's running job.
Way wayToWork(int building) { return wayInto(BuildingDataHelper::getMaxBuildPosId(building), "accelerateWorkBtn"); }

// Running work on the goal comes first, as the player can then only speed it up. Work on another
// subject does not count. An empty result means that this goal has no guide, unlike a Way with
// posId 0, which means that the building or a free slot is missing.
std::optional<Way> wayTo(const rules::GrowthQuest& quest) {
    switch (quest.questTarFunction) {
        case Goal::buildingLevel:
            if (int posId = siteUnderWay(quest.subject, quest.number)) return wayInto(posId, "accerlerateBtn");
            if (quest.number == 1) return wayToBuild(quest.subject);
            // Looks for a building one level below the goal: for level 5, one of level 4.
            return wayInto(BuildingDataHelper::getPosIdByBuildId(quest.subject, quest.number - 1), "upgradeBtn");
        case Goal::technologyLevel:
            if (const auto* job = ResearchState.getInfo(); job && job->tech_id() == quest.subject)
                return wayToWork(rules::BUILDING_ID_TECHNOLOGY);
            return wayToResearch(quest.subject);
        case Goal::troopsTrained:
            if (const auto* job = TrainingState.getInfo(); job && job->troop_type() == quest.subject)
                return wayToWork(rules::BUILDING_ID_ARMS_FACTORY);
            return wayInto(BuildingDataHelper::getMaxBuildPosId(rules::BUILDING_ID_ARMS_FACTORY),
                           "troopNode_" + to_string(quest.subject));
        case Goal::buildTrap:
            if (const auto* job = TrainingTrapState.getInfo(); job && job->trap_type() == quest.subject)
                return wayToWork(rules::BUILDING_ID_WALL);
            return wayInto(BuildingDataHelper::getMaxBuildPosId(rules::BUILDING_ID_WALL),
                           "troopNode_" + to_string(quest.subject));
        default:
            return {};
    }
}

std::string suggestion() {
    const auto* quest = QuestHelper::getMissionGuide();
    return quest ? GetLanByKey(quest->questTarDesc) : "";
}

// Only looks at the front step, so the scene may ask at any time without moving the guide on.
bool leadsTo(int chosen) { return !ahead->empty() && ahead->front().chosen == chosen; }

const Start start{[] {
    MainScene::tileTapped = MissionGuideHelper::isValidGuide;
    MainScene::leadsTo = leadsTo;
}};

const HudEntry::Registration strip{{.name = "taskNode",
                                    .open = MissionGuideHelper::registerGuide,
                                    .text = suggestion,
                                    .shown = [] { return SetHelper::isRecommendedaskOn() && !GuideController::isGuide(); },
                                    .log = LogProxy::MISSION_GUIDE,
                                    .logged = "new_guide"}};

}  // namespace

namespace MissionGuideHelper {

void registerGuide() {
    // Comes before the checks, so that a restart that fails leaves no old steps behind.
    closeMissionGUide();
    const auto* quest = QuestHelper::getMissionGuide();
    if (!quest || MainScene::isClickTile() || CCPanelManager::getPanelNum()) return;
    auto way = wayTo(*quest);
    if (!way) return;
    // Only a goal of level 1 needs a free slot; in the other cases the building itself was not
    // found.
    if (way->posId <= 0) {
        bool build = quest->questTarFunction == Goal::buildingLevel && quest->number == 1;
        return commonDialog2(GetLanByKey("提示"), GetLanByKey(build ? "当前没有可以使用的空地块建造建筑." : "没有找到目标建筑"));
    }
    *ahead = std::move(way->steps);
    // The slot is no step of its own, as its address follows from posId. The first step already
    // belongs to the page that the slot opens.
    MissionArrow::pointAt("city/slot_" + to_string(way->posId));
}

// Ends the guide for good. When a touch removes the arrow, `ahead` keeps its steps; that is why
// the guide can go on after the player taps the target.
void closeMissionGUide() {
    ahead->clear();
    MissionArrow::remove();
}

void isValidGuide(int chosen) {
    if (ahead->empty() || ahead->front().chosen != chosen) closeMissionGUide();
}

void nextGuide() {
    if (ahead->empty()) return closeMissionGUide();
    // Move the address out first: pop_front() destroys the step.
    std::string address = std::move(ahead->front().address);
    ahead->pop_front();
    if (!MissionArrow::pointAt(address)) closeMissionGUide();
}

bool hasArrow() { return MissionArrow::isShown(); }

}  // namespace MissionGuideHelper
