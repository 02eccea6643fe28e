// Queries and requests for all quests. The server decides their progress; see `TaskData` and `TaskState`. A claim only marks the
// quest and shows the rewards, which arrive as pushes.
#pragma once

#include <string>
#include <vector>

#include "game/Core/Expiring.h"
#include "game/Core/Hook.h"
#include "game/Data/TaskData.h"
#include "rules/Jobs.h"
#include "rules/Quests.h"

struct ItemCost;

namespace QuestHelper {

using Done = ExpiringCallback<>;
using Quests = std::vector<const rules::GrowthQuest*>;
using Timed = msg::RepeatQuestBean;

inline Hook<void()> timedRenewed;  // new timed quests have been drawn

// --- growth quests
const rules::GrowthQuest* getRecommendQuestItem();  // the first suggested quest that is not claimed
const rules::GrowthQuest* getMissionGuide();        // the first suggested quest that is neither claimed nor claimable
Quests getUnfinished4ByType(int section);
Quests getGrowToFinish4();
bool isToFinish(int questId);
bool getIsExsitToFinishForGrow();
void finishRequest(int questId, Done onDone);

// --- timed quests, by rules::TimedQuestKind
bool isUnlocked(int kind);                                   // alliance quests need an alliance, VIP quests need active VIP
TimeoutQuestStatus statusOf(const Timed& quest);             // takes VIP and the running job into account
std::vector<const Timed*> getRepeatQuestUnFinish(int kind);  // unclaimed quests that have begun, or are within the player's limit
int getRepeatQuestInit(int kind);                            // the number of quests that have not begun
int getRepeatQuestDone(int kind);                            // the number of quests that are done, but not claimed
int getToFinishNumForRepeat();                               // the number of such quests of all unlocked kinds
bool getRepeatQuestDoing(int kind);
rules::TimeLeft getLeftTime(int kind);
double getBatchUpdateLeftTime();  // seconds until new quests of all kinds are drawn
bool canRenew(int kind);          // whether a refresh would replace a quest that the player may do

void startRepeatRequest(const Timed& quest);
void finishRepeatRequest(const Timed& quest);
void refreshRepeatRequest(int kind, const ItemCost& item);

}  // namespace QuestHelper
