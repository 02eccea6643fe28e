// How far the player's quests are: growth quests that wait to be claimed or have been, and the timed quests on offer.
#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "proto/Rows.h"
#include "rules/Quests.h"

namespace msg {
class QuestInfo;
class RepeatQuestBean;
}

namespace TaskData {

void syncRespQuestInfo(const msg::QuestInfo& info);  // what it lacks stays as it was

// --- growth quests, by id
const std::set<int>& getGrowFinishTask();    // claimed
const std::set<int>& getGrowToFinishTask();  // to be claimed
void insertGrowFinishTask(int questId);
void insertGrowToFinishTask(int questId);
int64_t getQuestPower();  // what the claimed ones have brought

// --- timed quests; types are 1 daily, 2 of the alliance, 3 VIP
void syncRepeatTask(int64_t refreshTime, const msg::Rows<msg::RepeatQuestBean>& quests);  // all types
void syncRepeatTaskByType(int type, const msg::Rows<msg::RepeatQuestBean>& quests);
int64_t getRepeatTaskRefreshTime();
const std::vector<msg::RepeatQuestBean>& getRepeatTask(int type);  // by index, ascending
std::string getRepeatTaskName(int type);                           // without the word for a quest
void setRepeatQuestState(int type, int index, TimeoutQuestStatus status);

}  // namespace TaskData
