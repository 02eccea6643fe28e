// What several of the quest screens show alike.
#pragma once

#include "engine/Node.h"
#include "game/Core/CommonDialog.h"
#include "game/Question/QuestRewards.h"

namespace QuestViews {

const char* titleOf(int kind);  // of timed quests, as a key

void showProgress(engine::Node& bar, int kind);  // of the running timed quest, in a countdownBar.lyt
void addRewardLines(engine::Node& column, const std::vector<QuestHelper::RewardLine>& lines);

// Tells the player what he lacks for timed quests of this kind, and asks him whether to leave.
enum class Wish { start, claim, pay };
void refuse(int kind, Wish wish, DialogCallback leave);
void showWhatUnlocks(int kind);  // the page where he gets what he lacks

}  // namespace QuestViews
