// The step of the tutorial that is due or running. The tutorial advances it; many screens compare it with the ranges below.
#pragma once

namespace msg {
class SyncTimeList;
}

enum GuideStep : int {
    FIRST_GUIDE_ID = 1001,   // the city
    SECOND_GUIDE_ID = 1026,  // ... and in it the war factory
    FIRST_END_GUIDE_ID = 1031,
    MAP_GUIDE_ID = 1032,  // the world map
    MAP_END_GUIDE_ID = 1046,
    THIRD_GUIDE_ID = 1047,  // research
    THIRD_END_GUIDE_ID = 1054,
    END_GUIDE_ID = 1999,  // over
};

inline int NewbieGuideStep = 1000;  // 1000 until the first sync

namespace UserData {

// Where to go on after the last step that the server knows of: at the next checkpoint, or at the same step while it waits for a
// construction that still runs.
void syncNewbieId(int freshState, const msg::SyncTimeList& timeList);
bool isGuideFinish();

}  // namespace UserData
