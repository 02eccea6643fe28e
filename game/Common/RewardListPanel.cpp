/*
 * Fills one table cell per block with its title, its worth in gold and its rewards as lines. Cells
 * are filled through a callback that reads `blocks` by row index.
 */
#include "game/Common/RewardListPanel.h"

#include "engine/TableView.h"
#include "game/Common/Goods.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "rules/Items.h"

using engine::Label;

void RewardListPanel::setup() {
    load("rewardListPanel.lyt");
    node<Label>("tipTitleLabel").setText(title);
    node<engine::Button>("confirmBtn").onClick([this] { close(); });
    node<engine::TableView>("contentNode").setRows(int(blocks.size()), [this](engine::Node& cell, int row) {
        // The row count was fixed in `setup`; it stays right because `blocks` is const.
        const Block& block = blocks[size_t(row)];
        cell.get<Label>("rankLabel").setText(block.title);
        cell.get<Label>("rewardValueLabel")
            .setText(GetLanByKey("价值%s金币", numberAddThousandSeparator(double(rules::worthOf(block.items)))));
        showRewards(cell.get("rewards"), goodsOf(block.items), RewardLook::lines);
    });
}
