/*
 * Shows the header of a building's page and starts the actions on it. At each refresh, current
 * derives one of five views from the building's record and its job; refresh then shows the node of
 * that view, fills it in and reports a change through onChange. Actions that need the construction
 * queue pass through whenFree and end in Operation, with toCity as the callback that closes the
 * page. When a job ends while the page is open, end takes over and no refresh has an effect after
 * that.
 */
#include "game/BuildingsHelper/BuildingTip.h"

#include "game/BuildingsHelper/BuildingRequest.h"
#include "game/BuildingsHelper/BuildingsConfigController.h"
#include "game/Common/Price.h"
#include "game/CommonItem/RechargeTip.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/GameLayer/TimeList.h"
#include "proto/building.pb.h"

using engine::Button, engine::Label, engine::ProgressBar;
using rules::BUILD_STATUS;

namespace {

std::string noticeTitle() { return GetLanByKey("提示"); }

// An empty objection means that demolition is allowed. Otherwise the player is shown the reason
// here, so callers just stop.
bool mayDemolish(int kind) {
    std::string objection = BuildingDataHelper::canDestruct(kind);
    if (!objection.empty()) commonDialog2(noticeTitle(), objection);
    return objection.empty();
}

// The result serves as a truth value in current and as an index into the word lists of showJob and
// askToStop. The states therefore have to keep their numbers: 0 for no job, then construction,
// upgrade and demolition as 1 to 3.
int stateOf(const msg::BuildingRecord* building) {
    return building ? getBuildStateByBuildId(building->id()) : BUILD_STATUS::BUILDING_NORMAL;
}

}  // namespace

// A free slot counts as LV_MIN, so the times, prices and conditions of a new building are found by
// the same calls as those of an upgrade.
int BuildingTip::level() const {
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    return building ? building->level() : rules::LV_MIN;
}

void BuildingTip::setup() {
    load("commonBuildingTip.lyt");
    node<engine::Sprite>("buildingIconSprite").setPicture(fillText("buildingIcon_building_%d.png", kind));
    node<Label>("commonPanelBoardLabel").setText(GetLanByKey(rules::buildingList.at(kind).buildingDesc));
    node<Label>("maxLevelLabel").setText("/" + std::to_string(rules::LV_MAX));
    bool destructible = rules::buildingList.at(kind).canDestruct;
    for (const char* button : {"destructBtn", "maxDestructBtn"}) node(button).setVisible(destructible);
    wire();
    // Starts from the view that applies now, so that the first refresh does not report it as a
    // change.
    shown = current();
}

void BuildingTip::wire() {
    auto on = [this](const char* button, std::function<void()> action) { node<Button>(button).onClick(std::move(action)); };
    on("buildNewBtn", [this] { whenFree([this] { Operation::build(kind, posId, toCity()); }); });
    // Sends nothing yet: it only switches to the view with the conditions, where beginUpgradeBtn
    // sends the request.
    on("upgradeBtn", [this] {
        confirming = true;
        refresh();
    });
    on("beginUpgradeBtn", [this] { whenFree([this] { Operation::upgrade(posId, toCity()); }); });
    on("instantBtn", [this] { upgradeAtOnce(); });
    for (const char* button : {"destructBtn", "maxDestructBtn"}) on(button, [this] { whenFree([this] { askToDemolish(); }); });
    on("cancelBtn", [this] { askToStop(); });
}

void BuildingTip::leaveConfirm() {
    confirming = false;
    refresh();
}

// --- display

BuildingTip::View BuildingTip::current() const {
    // The order of these tests matters. A job comes first, so a building under construction shows
    // its progress and a building at the highest level can show its demolition. The level is read
    // only once a building is known to exist.
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    if (stateOf(building)) return working;
    if (!building) return build;
    if (building->level() >= rules::LV_MAX) return highest;
    return confirming ? confirm : normal;
}

void BuildingTip::refresh() {
    // While the bar fills up, a refresh would switch the views and hide it.
    if (ending) return;
    // `shown` is replaced before anything else, because asksForConditions, showTimes and showJob
    // below depend on the new view.
    View before = std::exchange(shown, current());
    if (before == working && shown != working) return end();

    const std::pair<const char*, View> views[] = {{"upgradeNode", normal},
                                                  {"buildingMaxLevelNode", highest},
                                                  {"buildingNode", build},
                                                  {"upgradePanelNode", confirm},
                                                  {"upgradingNode", working}};
    for (auto& [name, view] : views) node(name).setVisible(view == shown);
    node<Label>("levelLabel").setText(std::to_string(level()));
    // Levels below 2 fill the bar as far as level 2 does; the label still gives the true level.
    node<ProgressBar>("buildingLevelProgressBar").setValue(float(std::max(level(), 2)) / float(rules::LV_MAX));
    if (asksForConditions()) showTimes();
    if (shown == working) showJob();
    // Comes last, so that the page finds this header already up to date when it reacts.
    if (shown != before) onChange();
}

void BuildingTip::showTimes() {
    // The time is looked up by the current level but the price by the level to be reached: at
    // level 4 the calls get 4 and 5.
    auto time = BuildingDataHelper::getBuildingTime(kind, level());
    bool enough = BuildingsConfigController::enoughUpgrade(kind, level());
    node<Label>(shown == build ? "buildingNewTip1Label" : "beginUpgradeTip1Label").setText(time.base);
    node<Label>(shown == build ? "buildingNewTip2Label" : "beginUpgradeTip2Label").setText(time.actual);
    // Only the ordinary start button is disabled when something is missing. The instant button
    // stays active and explains the refusal in upgradeAtOnce.
    node<Button>(shown == build ? "buildNewBtn" : "beginUpgradeBtn").setEnabled(enough);
    node<Label>("instantPriceLabel").setText(priceText(BuildingDataHelper::getInstantPrice(kind, level() + 1)));
}

void BuildingTip::showJob() {
    const char* words[] = {"", "建造中", "升级中", "拆除中"};
    auto left = BuildingState.getLeftTime();
    node<Label>("upgradingTip1Label").setText(GetLanByKey(words[stateOf(BuildingDataHelper::getBuildingByPosId(posId))]));
    node<Label>("upgradingTip2Label").setText(CCTimeDate::secondToString(double(left.seconds)));
    // The share is what remains, so a quarter left fills the bar to three quarters.
    node<ProgressBar>("progressBar").setValue(float(1 - left.share));

    // Shows the same button as the list of running jobs.
    auto items = getJobItems();
    auto& button = node<Button>("accerlerateBtn");
    // Relies on the list having an entry while this view is shown, and on the construction job
    // being the first one.
    node<ProgressBar>("progressBar").setPicture(items.front().barPicture, true);
    button.setPicture(items.front().actionPicture, true);
    button.setText(items.front().actionText);
    button.onClick(items.front().action);
}

// Fills the progress bar up, and then closes the page to show the city.
void BuildingTip::end() {
    ending = true;
    // The callback runs for each step of the animation, so only the full bar may close the page.
    node<ProgressBar>("progressBar").animateTo(1, .3f, [toCity = toCity()](float share) {
        if (share >= 1) toCity();
    });
}

// Answers can arrive after the player has closed the page, so the callback is tied to this screen
// being open.
ExpiringCallback<> BuildingTip::toCity() {
    return whileOpen([this] { CCPanelManager::leave(*this); });
}

// --- actions

// Runs the action or, if the only construction queue is busy, offers to speed up its job.
void BuildingTip::whenFree(const std::function<void()>& action) {
    if (BuildingDataHelper::canUpgrade()) action();
    else openAccelerateTip();
}

void BuildingTip::openAccelerateTip() {
    // The job may end while the question is on screen. The confirmation then expires, as there is
    // nothing left to speed up.
    Expiring speedUp([] { return !BuildingDataHelper::canUpgrade(); },
                     [] { TimeList::openSpeedUp(rules::BlockStateConfig::BUILD); });
    commonDialog(noticeTitle(), GetLanByKey("当前已有建筑在建造,请先加速完成再进行操作"), speedUp, {},
                 {.confirm = GetLanByKey("加速")});
}

// Checks the gold last, so that the player does not buy some in vain.
void BuildingTip::upgradeAtOnce() {
    if (!BuildingsConfigController::enoughUpgrade(kind, level()))
        return commonDialog2(noticeTitle(), GetLanByKey("不满足升级条件"));
    whenFree([this] {
        // Kind and level are copied rather than read through `this`, because the recharge tip
        // keeps the check for later use.
        auto lacksGold = [kind = kind, level = level()] { return !BuildingDataHelper::enoughGold(kind, level); };
        lacksGold() ? openRechargeTip(lacksGold) : Operation::upgradeByMoney(posId, toCity());
    });
}

// Checks again after the question, since the answer may have changed.
void BuildingTip::askToDemolish() {
    if (!mayDemolish(kind)) return;
    commonDialog(noticeTitle(), GetLanByKey("拆除建筑会移除建筑,拆除的建筑无法恢复,确认拆除吗?"), whileOpen([this] {
                     if (mayDemolish(kind)) Operation::destruct(posId, toCity());
                 }));
}

void BuildingTip::askToStop() {
    const char* words[] = {"", "建造", "升级", "拆除"};
    int state = stateOf(BuildingDataHelper::getBuildingByPosId(posId));
    std::string question = GetLanByKey("取消操作会停止当前建筑%s,请确认?", GetLanByKey(words[state]));
    // Starting a demolition costs no resources, so the remark about getting back only a part is
    // left out for it.
    if (state != BUILD_STATUS::BUILDING_DECONSTRUCT) question += "\n" + GetLanByKey("已花费的资源只能收回一部分.");
    // If the job ends before the player answers, the view is no longer `working` and no
    // cancellation is sent.
    commonDialog(noticeTitle(), question, whileOpen([this] { return shown == working; }, [this] { Operation::stop(toCity()); }),
                 {}, {.cancel = GetLanByKey("返回")});
}
