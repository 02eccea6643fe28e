// Fills the player's data from a sync.
#pragma once

namespace msg {
class SyncDateResp;
}

namespace GameData {

void load(const msg::SyncDateResp& resp);    // after the login, or when the game is loaded again
void resync(const msg::SyncDateResp& resp);  // updates loaded data; first drops all `Synced` data

}  // namespace GameData
