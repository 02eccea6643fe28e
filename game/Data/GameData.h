// Fills the player's data from a sync.
#pragma once

namespace msg {
class SyncDateResp;
}

namespace GameData {

void load(const msg::SyncDateResp& resp);  // after the login, or when the game is loaded again
void resync(
    const msg::SyncDateResp& resp);  // while the game goes on, such as after a reconnection; first drops all `Synced` data

}  // namespace GameData
