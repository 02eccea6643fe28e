#include "game/GoldMine/GoldMineRewardPanel.h"

#include "engine/TableView.h"
#include "game/Common/Goods.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "rules/GoldMine.h"

void GoldMineRewardPanel::setup() {
    load("goldMineRewardPanel.lyt");
    node<engine::Button>("confirmBtn").onClick([this] { close(); });
    std::vector<std::pair<std::string, std::vector<rules::Amount>>> blocks;
    for (auto& [level, row] : rules::claimOneselfReward)
        if (!row.reward.empty()) blocks.emplace_back(GetLanByKey("推荐人奖励Lv%d", level), row.reward);
    for (auto& [level, row] : rules::claimOthersReward)
        if (!row.reward.empty()) blocks.emplace_back(GetLanByKey("推荐关系奖励Lv%d", level), row.reward);
    node<engine::TableView>("contentNode").setRows(int(blocks.size()), [blocks](engine::Node& cell, int row) {
        auto& [title, items] = blocks[size_t(row)];
        cell.get<engine::Label>("rankLabel").setText(title);
        cell.get<engine::Label>("rewardValueLabel")
            .setText(GetLanByKey("价值%s金币", numberAddThousandSeparator(double(rules::worthOf(items)))));
        showRewards(cell.get<engine::Node>("rewards"), goodsOf(items), RewardLook::lines);
    });
}
