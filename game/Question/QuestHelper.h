// The service behind all quests. It keeps no progress of its own: that lies in `TaskData` and `TaskState`, and the server decides
// it. A claim only marks the quest and says what was won; the rewards themselves come as pushes.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/Core/Hook.h"
#include "game/Data/TaskData.h"
#include "rules/Jobs.h"
#include "rules/Quests.h"

struct ItemCost;

namespace QuestHelper {

using Done = std::function<void()>;
using Quests = std::vector<const rules::GrowthQuest*>;
using Timed = msg::RepeatQuestBean;

inline Hook<void()> timedRenewed;  // timed quests have been drawn anew

// --- growth quests
const rules::GrowthQuest* getRecommendQuestItem();  // the first suggested one that is not claimed
const rules::GrowthQuest* getMissionGuide();        // ... nor claimable
Quests getUnfinished4ByType(int section);
Quests getGrowToFinish4();
bool isToFinish(int questId);
bool getIsExsitToFinishForGrow();
void finishRequest(int questId, Done onDone);

// --- timed quests, by rules::TimedQuestKind
bool isUnlocked(int kind);                                   // those of the alliance need one, those of VIP its time
TimeoutQuestStatus statusOf(const Timed& quest);             // as VIP and the running job make it
std::vector<const Timed*> getRepeatQuestUnFinish(int kind);  // the usable ones that are not claimed, and all that were begun
int getRepeatQuestInit(int kind);                            // how many of them can be begun
int getRepeatQuestDone(int kind);                            // ... or have had their time
int getToFinishNumForRepeat();                               // of all kinds that are unlocked
bool getRepeatQuestDoing(int kind);
rules::TimeLeft getLeftTime(int kind);
double getBatchUpdateLeftTime();  // until all kinds are drawn anew
bool canRenew(int kind);          // what runs or waits to be claimed stays as it is

void startRepeatRequest(const Timed& quest);
void finishRepeatRequest(const Timed& quest);
void refreshRepeatRequest(int kind, const ItemCost& item);

}  // namespace QuestHelper
