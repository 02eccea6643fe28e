// Compares client and server: the claimed quests, the claimable quests and the timed quests.
#include "game/Data/TaskData.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

using Counts = Differences::Counts;

Counts eachOnce(const std::set<int>& ids) {
    Counts counts;
    for (int id : ids) counts[id] = 1;
    return counts;
}

Counts eachOnce(const msg::QuestIdList& list) {
    Counts counts;
    for (const auto& quest : list.id()) ++counts[quest.id()];
    return counts;
}

const ConsistencyCheck quests{[](const msg::SyncDateResp& server, Differences& found) {
    const auto& info = server.quest_info();
    found.compare("claimed quests", eachOnce(TaskData::getGrowFinishTask()), eachOnce(info.finish_quest_ids()));
    found.compare("claimable quests", eachOnce(TaskData::getGrowToFinishTask()), eachOnce(info.current_quest_ids()));

    // Skips the timed quests if the server already has new ones that the client has not fetched yet.
    if (info.repeat_quest_info().refresh_time() != TaskData::getRepeatTaskRefreshTime()) return;
    for (int kind : rules::timedQuestKinds) {
        Counts ours, theirs;
        for (const auto& quest : TaskData::getRepeatTask(kind)) ours[quest.repeat_quest_index()] = quest.quest_status();
        for (const auto& quest : info.repeat_quest_info().repeat_quest_bean())
            if (quest.repeat_quest_type() == kind) theirs[quest.repeat_quest_index()] = quest.quest_status();
        found.compare("timed quests of kind " + std::to_string(kind), ours, theirs);
    }
}};

}  // namespace
