/*
 * Leads players without an alliance to the alliance window, from a dialog that closes itself once
 * they have joined or from a prompt built into another page.
 */
#include "game/Alliance/AllianceRecommendedPanel.h"

#include "engine/Layout.h"
#include "game/Alliance/AllianceController.h"
#include "game/Data/AllianceDataHelper.h"

void AllianceRecommendedPanel::setup() {
    load("allianceRecommendedPanel2.lyt");
    node<engine::Button>("joinallianceNow").onClick([this] {
        close();
        AllianceController::open();
    });
}

void AllianceRecommendedPanel::refresh() {
    if (AllianceDataHelper::haveJoinedAlliance()) close();
}

// Nothing here removes the prompt again; the caller gets its node back for that.
engine::Node& AllianceRecommendedPanel::insideOtherPanel(engine::Node& container) {
    auto& prompt = *container.add(engine::Layout::load("allianceRecommendedPanel.lyt", container.size()));
    prompt.get<engine::Button>("joinallianceNow").onClick(AllianceController::open);
    return prompt;
}
