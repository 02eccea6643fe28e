#include "game/Data/NewbieGuide.h"

#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "proto/sync.pb.h"
#include "rules/Guide.h"
#include "rules/Jobs.h"

namespace {

bool buildingGoesOn(const msg::SyncTimeList& timeList) {
    return rules::blockLeftTime(timeList.building_states().block_state(), System::getEpochTime()).seconds > 0;
}

int stepAfter(int freshState, const msg::SyncTimeList& timeList) {
    constexpr int checkpoints[] = {1007, 1011, 1018, 1025, MAP_GUIDE_ID, THIRD_GUIDE_ID};
    constexpr int both = rules::WAR_FACTORY_SEEN | rules::RESEARCH_SEEN;
    if ((UserData::info().fresh_mask() & both) == both || freshState == rules::TUTORIAL_OVER) return END_GUIDE_ID;
    if (freshState == rules::TUTORIAL_NOT_STARTED) return FIRST_GUIDE_ID;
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
