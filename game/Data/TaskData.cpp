/*
 * Holds growth quests as two sets that never share an id, and timed quests as one sorted list for
 * each type. A claimed quest cannot become claimable again: insertGrowFinishTask() takes the id
 * out of the other set, and insertGrowToFinishTask() refuses an id that is already claimed. A sync
 * passes its growth ids through these two functions, but rebuilds the timed lists.
 */
#include "game/Data/TaskData.h"

#include <algorithm>
#include <map>

#include "game/Core/CCTranslater.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "proto/quest.pb.h"
#include "rules/Beginner.h"
#include "rules/Quests.h"

namespace {

struct Quests {
    std::set<int> claimed, claimable;
    int64_t refreshTime = 0;
    std::map<int, std::vector<msg::RepeatQuestBean>> timed;
};
Loaded<Quests> quests;

}  // namespace

namespace TaskData {

// Growth ids are merged and not replaced, so a claimed quest that `info` does not name stays
// claimed.
void syncRespQuestInfo(const msg::QuestInfo& info) {
    for (const auto& quest : info.finish_quest_ids().id()) insertGrowFinishTask(quest.id());
    for (const auto& quest : info.current_quest_ids().id()) insertGrowToFinishTask(quest.id());
    // The quests in `questFinished` of the beginner table become claimable too, unless claimed,
    // even if the list does not name them.
    if (info.has_current_quest_ids())
        for (const auto& [id, row] : rules::beginnerQuest) insertGrowToFinishTask(row.questFinished);
    if (info.has_repeat_quest_info())
        syncRepeatTask(info.repeat_quest_info().refresh_time(), info.repeat_quest_info().repeat_quest_bean());
}

const std::set<int>& getGrowFinishTask() { return quests->claimed; }
const std::set<int>& getGrowToFinishTask() { return quests->claimable; }

void insertGrowFinishTask(int questId) {
    quests->claimed.insert(questId);
    quests->claimable.erase(questId);
}

void insertGrowToFinishTask(int questId) {
    if (!quests->claimed.contains(questId)) quests->claimable.insert(questId);
}

int64_t getQuestPower() {
    int64_t power = 0;
    for (int id : quests->claimed) power += rules::getQuestPower(id);
    return power;
}

// Rows of a type other than these three are dropped, and a type without rows ends with an empty
// list.
void syncRepeatTask(int64_t refreshTime, const msg::Rows<msg::RepeatQuestBean>& all) {
    quests->refreshTime = refreshTime;
    for (int type : {1, 2, 3}) syncRepeatTaskByType(type, all);
}

void syncRepeatTaskByType(int type, const msg::Rows<msg::RepeatQuestBean>& all) {
    auto& list = quests->timed[type];
    list.clear();
    std::copy_if(all.begin(), all.end(), std::back_inserter(list),
                 [type](auto& quest) { return quest.repeat_quest_type() == type; });
    // Indexes 3, 1, 2 become 1, 2, 3; quests with the same index keep the order in which they
    // came.
    std::stable_sort(list.begin(), list.end(), [](auto& a, auto& b) { return a.repeat_quest_index() < b.repeat_quest_index(); });
}

int64_t getRepeatTaskRefreshTime() { return quests->refreshTime; }
// A type that has no list yet gets an empty one here, so the reference is valid for any type.
const std::vector<msg::RepeatQuestBean>& getRepeatTask(int type) { return quests->timed[type]; }

std::string getRepeatTaskName(int type) {
    if (type == rules::DAILY_QUEST) return GetLanByKey("每日");
    return type == rules::ALLIANCE_QUEST ? GetLanByKey("联盟") : "VIP";
}

// `index` is the quest's own index, not its position in the list. Without a match nothing changes.
void setRepeatQuestState(int type, int index, TimeoutQuestStatus status) {
    for (auto& quest : quests->timed[type]) {
        if (quest.repeat_quest_index() != index) continue;
        quest.set_quest_status(status);
        // A quest that starts gets the current time as its `done_time`; other states leave that
        // field as it is.
        if (status == TIMEOUT_QUEST_STATUS_DOING) quest.set_done_time(int64_t(System::getEpochTime()));
        return;
    }
}

}  // namespace TaskData
