// Brings everything the game knows of its player in line with what the server tells of him.
#pragma once

namespace msg {
class SyncDateResp;
}

namespace GameData {

void load(const msg::SyncDateResp& resp);    // the game begins
void resync(const msg::SyncDateResp& resp);  // the line was broken: what the answer does not name is gone

}  // namespace GameData
