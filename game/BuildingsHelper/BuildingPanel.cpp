/*
 * Combines a building's tip with a content area below it that follows the tip's state. `setup`
 * opens the tip, and whenever the tip calls back, `changeContent` replaces the content with the
 * conditions, the page's own content or nothing.
 */
#include "game/BuildingsHelper/BuildingPanel.h"

#include "game/BuildingsHelper/BuildingContent.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/MissionGuide/MissionGuideHelper.h"
#include "game/NewbieGuide/GuideController.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"

BuildingPanel::BuildingPanel(int kind, int posId, Content own, bool confirming)
    : CommonTopPanel("BuildingPanel", GetLanByKey(rules::buildingList.at(kind).buildingName)),
      kind(kind),
      posId(posId),
      own(std::move(own)),
      confirming(confirming) {}

void BuildingPanel::open(int posId, Content own) {
    // If no building stands at this position, nothing opens.
    if (const auto* building = BuildingDataHelper::getBuildingByPosId(posId))
        UIViewLayer::open<BuildingPanel>(building->config_id(), posId, std::move(own));
}

// The kind is passed in, as there is no building yet to read it from.
void BuildingPanel::build(int kind, int posId) { UIViewLayer::open<BuildingPanel>(kind, posId, Content()); }

void BuildingPanel::goToStrongHold(int posId) {
    UIViewLayer::open<BuildingPanel>(rules::BUILDING_ID_STRONG_HOLD, posId, Content(), true);
}

void BuildingPanel::setup() {
    load("buildingPanel.lyt");
    // The tip has to exist before `changeContent`, which asks it what to show.
    tip = Screen::open<BuildingTip>(node("tipNode"), 0, kind, posId, confirming, whileOpen([this] { changeContent(); }));
    changeContent();
}

// In the confirm view, going back only leaves that view; the panel stays open.
void BuildingPanel::goBack() { tip->view() == BuildingTip::confirm ? tip->leaveConfirm() : close(); }

void BuildingPanel::changeContent() {
    if (content) content->close();
    engine::Node& room = node("contentNode");
    // Cleared because neither branch below may apply; the next change would otherwise close the
    // old content again.
    content = nullptr;
    // Conditions take precedence over the page's own content, which may be empty.
    if (tip->asksForConditions()) content = Screen::open<BuildingContent>(room, 0, kind, tip->level());
    else if (own) content = own(room);
    if (tip->view() != BuildingTip::working) GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
    MissionGuideHelper::nextGuide();
}

// The outlet `upgradeBtn` is the upgrade button of the current view.
engine::Node* BuildingPanel::outlet(std::string_view name) {
    // `tip` is read only for `upgradeBtn`, so other names can be looked up before the tip is open.
    return CommonTopPanel::outlet(name == "upgradeBtn" && tip->view() == BuildingTip::confirm ? "beginUpgradeBtn" : name);
}
