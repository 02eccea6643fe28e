/*
 * Builds the list of referral rewards from the rules: first those for having a referrer, then
 * those for apprentices. Levels with an empty reward get no block, so the level numbers in the
 * titles may have gaps.
 */
#include "game/GoldMine/GoldMineRewardPanel.h"

#include "game/Core/CCTranslater.h"
#include "rules/GoldMine.h"

namespace {

std::vector<RewardListPanel::Block> referralRewards() {
    std::vector<RewardListPanel::Block> blocks;
    for (auto& [level, row] : rules::claimOneselfReward)
        if (!row.reward.empty()) blocks.push_back({GetLanByKey("推荐人奖励Lv%d", level), row.reward});
    for (auto& [level, row] : rules::claimOthersReward)
        if (!row.reward.empty()) blocks.push_back({GetLanByKey("推荐关系奖励Lv%d", level), row.reward});
    return blocks;
}

}  // namespace

GoldMineRewardPanel::GoldMineRewardPanel() : RewardListPanel("GoldMineRewardPanel", GetLanByKey("奖励列表"), referralRewards()) {}
