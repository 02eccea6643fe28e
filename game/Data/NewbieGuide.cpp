/*
 * Works out the tutorial step to continue from, using the saved step and the player's progress.
 * `stepAfter` finds the chapter of the saved step, then checks whether its construction is
 * running, then whether its task is done. The checks read the player's state from the sync message
 * itself, so they do not depend on which data modules have already been filled.
 */
#include "game/Data/NewbieGuide.h"

#include <algorithm>

#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "proto/sync.pb.h"
#include "rules/Beginner.h"
#include "rules/Guide.h"
#include "rules/Items.h"
#include "rules/Jobs.h"

namespace {

using Everything = msg::SyncDateResp;

constexpr int CENTER_SLOT = 1, FARM_SLOT = 29;

const msg::BuildingRecord* at(const Everything& all, int slot) {
    auto found = std::ranges::find(all.buildings(), slot, &msg::BuildingRecord::pos_id);
    return found == all.buildings().end() ? nullptr : &*found;
}
bool isRunning(const msg::BlockState& job) { return rules::blockLeftTime(job, System::getEpochTime()).seconds > 0; }
// Compares building ids, so a job elsewhere in the city does not count; an empty slot gives false.
bool isWorkedOn(const Everything& all, int slot) {
    const auto& job = all.time_list().building_states();
    return at(all, slot) && at(all, slot)->id() == job.building_id() && isRunning(job.block_state());
}

bool hasFarm(const Everything& all) { return at(all, FARM_SLOT); }
bool hasUpgraded(const Everything& all) { return at(all, CENTER_SLOT) && at(all, CENTER_SLOT)->level() > 1; }
bool hasClaimed(const Everything& all) { return all.quest_info().finish_quest_ids().id_size(); }
// A chest counts as opened if fewer are left than a new player gets. With 1 given, a missing entry
// or a count of 0 will do.
bool hasOpenedGift(const Everything& all) {
    return std::ranges::any_of(rules::beginnerItems, [&](const auto& row) {
        auto left = std::ranges::find(all.items(), row.second.id, &msg::ItemCount::item);
        return rules::getItem(row.second.id).itemTab == rules::ItemTab::chests &&
               (left == all.items().end() || left->item_num() < row.second.num);
    });
}
// Subtracts the starting troops from the present ones: 110 now and 100 at the start leave 10, so
// some were trained. Training still in progress also counts.
bool hasTrained(const Everything& all) {
    int64_t more = 0;
    for (const auto& troop : all.user_info().troops()) more += troop.troop_num();
    for (const auto& [type, row] : rules::beginnerTroop) more -= row.troopNum;
    return more > 0 || isRunning(all.time_list().training_state().block_state());
}
bool hasMarched(const Everything& all) { return all.troop_info().march_info_size(); }

// The chapters of the opening tutorial. `isDone`: the player has done what the chapter is about. If that is a construction,
// `waits` is the step that waits for it.
const struct Chapter {
    // Must ascend from row to row, because `stepAfter` searches from the back for the last chapter
    // that begins at or before the saved step.
    int first;
    bool (*isDone)(const Everything& all);
    int slot = 0, waits = 0;
} chapters[] = {{FIRST_GUIDE_ID, hasFarm, FARM_SLOT, 1006},
                {1007, hasUpgraded, CENTER_SLOT, 1010},
                {1011, hasClaimed},
                {1018, hasOpenedGift},
                {1025, hasTrained},
                {MAP_GUIDE_ID, hasMarched}};
constexpr int AFTER_THE_MARCH = 1041;

// A saved 1008 belongs to the chapter from 1007. While the upgrade runs, the result is 1010; with
// the center still at level 1 it is 1007, and from level 2 on it is 1011.
int stepAfter(int saved, const Everything& all) {
    constexpr int both = rules::WAR_FACTORY_SEEN | rules::RESEARCH_SEEN;
    if ((all.user_info().fresh_mask() & both) == both || saved == rules::TUTORIAL_OVER) return END_GUIDE_ID;
    // From here on no task is checked: 1041 to 1047 give 1047, and later steps end the tutorial.
    if (saved >= AFTER_THE_MARCH) return saved <= THIRD_GUIDE_ID ? THIRD_GUIDE_ID : END_GUIDE_ID;
    const Chapter* chapter = std::end(chapters) - 1;
    while (chapter != chapters && saved < chapter->first) --chapter;
    if (isWorkedOn(all, chapter->slot)) return chapter->waits;
    if (!chapter->isDone(all)) return chapter->first;
    // Moves on by one chapter only, even if the next one's task is done too.
    return ++chapter == std::end(chapters) ? int(THIRD_GUIDE_ID) : chapter->first;
}

}  // namespace

namespace UserData {

void syncNewbieId(const msg::SyncDateResp& resp) { NewbieGuideStep = stepAfter(resp.user_info().fresh_state(), resp); }
// Already true from 1047 on, when the research part begins, not just at 1999.
bool isGuideFinish() { return NewbieGuideStep > MAP_END_GUIDE_ID; }

}  // namespace UserData
