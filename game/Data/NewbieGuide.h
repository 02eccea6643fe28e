// The step of the tutorial that is due or running. The tutorial advances it; many screens compare it with the ranges below.
#pragma once

namespace msg {
class SyncDateResp;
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

// Where to go on after the last step that the server knows of: at the beginning of its chapter, or of the next one if the player
// has done what the chapter leads to, or at the step that waits for his builders.
void syncNewbieId(const msg::SyncDateResp& resp);
bool isGuideFinish();

}  // namespace UserData
