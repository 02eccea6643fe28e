// What several of the quest screens show alike.
#pragma once

#include <algorithm>

#include "engine/TableView.h"
#include "game/Core/CommonDialog.h"
#include "game/Question/QuestRewards.h"

namespace QuestViews {

const char* titleOf(int kind);  // of timed quests, as a key

void showProgress(engine::Node& bar, int kind);  // of the running timed quest, in a countdownBar.lyt
void addRewardLines(engine::Node& column, const std::vector<QuestHelper::RewardLine>& lines);

// Makes a list of ready-made rows, whose rising keys are `shown`, one of the rows `wanted`. Those that stay are not touched.
template <class Key, class MakeCell>
void followRows(engine::TableView& list, std::vector<Key>& shown, std::vector<Key> wanted, MakeCell makeCell) {
    for (int row = int(shown.size()) - 1; row >= 0; --row)
        if (!std::ranges::binary_search(wanted, shown[row])) list.eraseRows(row);
    for (int row = 0; row < int(wanted.size()); ++row)
        if (!std::ranges::binary_search(shown, wanted[row])) list.insert(row, makeCell(row));
    shown = std::move(wanted);
}

// Tells the player what he lacks for timed quests of this kind, and asks him whether to leave.
enum class Wish { start, claim, pay };
void refuse(int kind, Wish wish, DialogAnswer leave);
void showWhatUnlocks(int kind);  // the page where he gets what he lacks

}  // namespace QuestViews
