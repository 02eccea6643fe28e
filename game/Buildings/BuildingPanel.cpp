/*
 * Shows one building and the progress of its upgrade. setup() wires the button and a repeating
 * timer, and refresh() then reads the building and the running job afresh each time, so nothing is
 * cached between two calls. The page closes itself once its slot has no building.
 */
#include "game/Buildings/BuildingPanel.h"

#include "game/Buildings/Operation.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"

void BuildingPanel::setup() {
    load("buildingPanel.lyt");
    node<engine::Button>("upgradeBtn").onClick([this] { Operation::upgrade(posId, whileOpen([this] { refresh(); })); });
    timers.every(1, [this] { refresh(); });
    refresh();
}

void BuildingPanel::refresh() {
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    if (!building) return close();
    const auto& kind = rules::buildingList.at(building->config_id());
    setTitle(GetLanByKey(kind.buildingName));
    node<engine::Label>("descLabel").setText(GetLanByKey(kind.buildingDesc));
    node<engine::Label>("levelLabel").setText(std::to_string(building->level()));

    const auto* job = BuildingState.getInfo();
    // The job may belong to another building. It then still disables the upgrade button, but the
    // bar and the time stay hidden here.
    bool working = job && job->pos_id() == posId;
    auto left = BuildingState.getLeftTime();
    node<engine::Button>("upgradeBtn").setEnabled(!job);
    node("progressNode").setVisible(working);
    // `share` is the part still to come: with 0.25 left, the bar stands at 0.75.
    node<engine::Progress>("progressBar").setValue(float(1 - left.share));
    node<engine::Label>("timeLabel").setText(working ? CCTimeDate::secondToString(left.seconds) : "");
}
