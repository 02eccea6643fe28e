/*
 * Shows one growth quest from the rules and offers its claim. setup writes the texts and rewards
 * once, as they come from fixed rules, while refresh only follows whether the quest can be
 * claimed. The button runs the callback from the constructor, so the page sends no request itself.
 */
#include "game/Question/TaskGrowDetailPanel.h"

#include "game/Core/CCTranslater.h"
#include "game/Question/QuestHelper.h"
#include "game/Question/QuestViews.h"

using engine::Button, engine::Label;

TaskGrowDetailPanel::TaskGrowDetailPanel(int questId, std::function<void()> claim)
    : CommonTopPanel("TaskGrowDetailPanel", GetLanByKey("成长任务奖励")), questId(questId), claim(std::move(claim)) {}

void TaskGrowDetailPanel::setup() {
    load("questInforPanel.lyt");
    // at() throws for an unknown number, so questId must be a row of developmentQuest.
    const auto& quest = rules::developmentQuest.at(questId);
    node<engine::Sprite>("questIcon").setPicture(quest.questIcon);
    node<Label>("questNameLabel").setText(GetLanByKey(quest.questName));
    node<Label>("questDescLabel").setText(GetLanByKey(quest.questDesc));
    node<Label>("questGuideLabel").setText(GetLanByKey(quest.questGuide));
    QuestViews::addRewardLines(node("rewardNode"), QuestHelper::getQuestReward(quest));
    node<Button>("claimRewardBtn").onClick(claim);
}

void TaskGrowDetailPanel::refresh() { node<Button>("claimRewardBtn").setEnabled(QuestHelper::isToFinish(questId)); }
