// The state of the player's quests: growth quests whose reward can be or has been claimed, and the timed quests on offer.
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

void syncRespQuestInfo(const msg::QuestInfo& info);  // updates only what `info` contains

// --- growth quests, by id
const std::set<int>& getGrowFinishTask();    // claimed
const std::set<int>& getGrowToFinishTask();  // can be claimed
void insertGrowFinishTask(int questId);
void insertGrowToFinishTask(int questId);
int64_t getQuestPower();  // the power from claimed quests

// --- timed quests; `type`: 1 daily, 2 alliance, 3 VIP
void syncRepeatTask(int64_t refreshTime, const msg::Rows<msg::RepeatQuestBean>& quests);  // replaces all types
void syncRepeatTaskByType(int type, const msg::Rows<msg::RepeatQuestBean>& quests);
int64_t getRepeatTaskRefreshTime();
const std::vector<msg::RepeatQuestBean>& getRepeatTask(int type);  // sorted by index
std::string getRepeatTaskName(int type);                           // "daily", "alliance" or "VIP", translated
void setRepeatQuestState(int type, int index, TimeoutQuestStatus status);

}  // namespace TaskData
