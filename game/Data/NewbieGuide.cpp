#include "game/Data/NewbieGuide.h"

#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "proto/sync.pb.h"
#include "rules/Jobs.h"

namespace {

constexpr int NOT_STARTED = -1, OVER = 0;               // as the server tells them
constexpr int WAR_FACTORY_SEEN = 1, RESEARCH_SEEN = 2;  // in the player's `fresh_mask`

bool buildingGoesOn(const msg::SyncTimeList& timeList) {
    return rules::blockLeftTime(timeList.building_states().block_state(), System::getEpochTime()).seconds > 0;
}

int stepAfter(int freshState, const msg::SyncTimeList& timeList) {
    constexpr int checkpoints[] = {1007, 1011, 1018, 1025, MAP_GUIDE_ID, THIRD_GUIDE_ID};
    constexpr int both = WAR_FACTORY_SEEN | RESEARCH_SEEN;
    if ((UserData::info().fresh_mask() & both) == both || freshState == OVER) return END_GUIDE_ID;
    if (freshState == NOT_STARTED) return FIRST_GUIDE_ID;
    bool waitsForBuilding = freshState == 1006 || freshState == 1010;
    if (waitsForBuilding && buildingGoesOn(timeList)) return freshState;
    for (int checkpoint : checkpoints)
        if (freshState < checkpoint) return checkpoint;
    return END_GUIDE_ID;
}

}  // namespace

namespace UserData {

void syncNewbieId(int freshState, const msg::SyncTimeList& timeList) { NewbieGuideStep = stepAfter(freshState, timeList); }
bool isGuideFinish() { return NewbieGuideStep > MAP_END_GUIDE_ID; }

}  // namespace UserData
