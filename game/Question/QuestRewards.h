// What a quest brings, in words and pictures.
#pragma once

#include <string>
#include <vector>

#include "rules/Quests.h"

namespace msg {
class RepeatQuestBean;
}

namespace QuestHelper {

struct RewardLine {
    std::string tip, uri;  // the amount of the table, and its picture
    std::string reality;   // what the player really gets, with his buffs; empty for nothing
};
std::vector<RewardLine> getQuestReward(const rules::GrowthQuest& quest);
std::vector<RewardLine> getRepeatQuestReward(const msg::RepeatQuestBean& quest);  // without what the game does not know

void showReward(std::string title, const std::vector<RewardLine>& lines, std::string icon);  // the toast of a claim

}  // namespace QuestHelper
