// The next step of the tutorial: 1007 while step 1006 is shown. Many screens compare it with the steps below.
#pragma once

namespace msg {
class SyncDateResp;
}

enum GuideStep : int {
    FIRST_GUIDE_ID = 1001,   // first step in the city
    SECOND_GUIDE_ID = 1026,  // points at the war factory
    FIRST_END_GUIDE_ID = 1031,
    MAP_GUIDE_ID = 1032,  // first step of the way to the world map; begins in the city
    MAP_END_GUIDE_ID = 1046,
    THIRD_GUIDE_ID = 1047,  // first step of research
    THIRD_END_GUIDE_ID = 1054,
    END_GUIDE_ID = 1999,  // the tutorial is over
};

inline int NewbieGuideStep = 1000;  // no step until the first sync

namespace UserData {

// Continues from the step that the server has saved. In the opening tutorial, this is the start of the step's chapter or, if the
// player has done the chapter's task, of the next one. While the chapter's construction runs, continues at the step that waits
// for it.
void syncNewbieId(const msg::SyncDateResp& resp);
bool isGuideFinish();

}  // namespace UserData
