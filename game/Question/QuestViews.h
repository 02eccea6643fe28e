// Shared parts of the quest screens.
#pragma once

#include "engine/Node.h"
#include "game/Core/Expiring.h"
#include "game/Question/QuestRewards.h"

namespace QuestViews {

const char* titleOf(int kind);  // title of a kind of timed quests, as a text key

void showProgress(engine::Node& bar, int kind);  // `bar`: a countdownBar.lyt
void addRewardLines(engine::Node& column, const std::vector<QuestHelper::RewardLine>& lines);

// Tells the player what timed quests of this kind need: an alliance or VIP. If the player confirms, `leave` runs.
enum class Wish { start, claim, pay };
void refuse(int kind, Wish wish, ExpiringCallback<> leave);
void showWhatUnlocks(int kind);  // leads to what is missing

}  // namespace QuestViews
