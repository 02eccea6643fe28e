/*
 * Works out how far the player's bought gold has come towards the next reward, and shows this as a
 * bar, as numbers and with the goods of that stage. Nothing is stored: each refresh derives it all
 * again from the user data and the rules.
 */
#include "game/Purchase/AccumulatePanel.h"

#include <algorithm>

#include "game/Common/Goods.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserRewards.h"
#include "game/Purchase/PurchaseHelper.h"
#include "rules/Accumulate.h"

using engine::Button, engine::Label;

namespace {

// The progress to the next reward. When the player has claimed all rewards, it is the last one, completed.
struct Way {
    int stage;
    int64_t from, bought, goal;
};

Way way() {
    // Stages count from 1. With five stages, a claimed level of 2 leads to stage 3, while level 5
    // would lead to 6 and is held at 5, the last row.
    int stage = std::min(UserData::getUserIapRewardLevel() + 1, int(rules::accumulateStage.size()));
    int64_t goal = rules::accumulateStage.at(stage).needMoney;
    return {stage, stage > 1 ? rules::accumulateStage.at(stage - 1).needMoney : 0,
            UserData::isAccumulateLevelFull() ? goal : UserData::getUserIapGold(), goal};
}

}  // namespace

void AccumulatePanel::showProgress(engine::Node& view) {
    auto [stage, from, bought, goal] = way();
    // The bar covers the current stage only: from 100 to 300, with 150 bought, it stands at 50 /
    // 200 = 0.25. The clamp is needed because the stage follows the claimed rewards, so the gold
    // can be beyond the goal while a reward waits.
    view.get<engine::ProgressBar>("accumulationBar").setValue(std::clamp(float(bought - from) / float(goal - from), 0.f, 1.f));
    view.get<Label>("goldAmountLabel")
        .setText(numberAddThousandSeparator(double(bought)) + "/" + numberAddThousandSeparator(double(goal)));
    view.get("rewardBtn").setVisible(UserData::canClaimAccumulateReward());
    view.get("rewardBtnNormal").setVisible(!UserData::canClaimAccumulateReward());
}

void AccumulatePanel::setup() {
    load("moreFunctionAccumulation.lyt");
    node<Button>("rewardBtn").onClick(PurchaseHelper::claimAccumulateReward);
}

void AccumulatePanel::refresh() {
    auto [stage, from, bought, goal] = way();
    showProgress(layer());
    node<Label>("restGoldLabel").setText(numberAddThousandSeparator(double(std::max<int64_t>(goal - bought, 0))));
    showRewards(node("rewards"), goodsOf(rules::accumulateItem.at(stage).reward));
}
