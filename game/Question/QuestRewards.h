// The rewards of quests, as texts and pictures.
#pragma once

#include <string>
#include <vector>

#include "rules/Quests.h"

namespace msg {
class RepeatQuestBean;
}

namespace QuestHelper {

struct RewardLine {
    std::string tip, uri;  // text with the basic amount, and picture
    std::string reality;   // text with the amount that the player gets, with buffs; empty for nothing
};
std::vector<RewardLine> getQuestReward(const rules::GrowthQuest& quest);
std::vector<RewardLine> getRepeatQuestReward(const msg::RepeatQuestBean& quest);  // leaves out unknown rewards

void showReward(std::string title, const std::vector<RewardLine>& lines, std::string icon);  // shows a toast with claimed rewards

}  // namespace QuestHelper
