// Compares client and server: the position of the player's city, and the player's title in the kingdom.
#include "game/Data/UserData.h"
#include "game/Map/GameMapHelper.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

const ConsistencyCheck place{[](const msg::SyncDateResp& server, Differences& found) {
    using GameMapHelper::transTileCoordString;
    found.compare("position", transTileCoordString(UserData::getUserPosition()),
                  transTileCoordString(server.user_info().position()));
    found.compare("title", UserData::getKingdomTitleId(), server.user_info().kingdom_title_id());
}};

}  // namespace
