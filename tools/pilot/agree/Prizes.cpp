// Compares client and server: the wheel, daily rewards and the investment.
#include "game/Data/UserData.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

// The chips are also compared in Store.cpp, under the same label and from the same fields, so a
// change to how they are compared belongs in both places. The other values here are compared in
// this check alone.
const ConsistencyCheck prizes{[](const msg::SyncDateResp& server, Differences& found) {
    const auto &mine = UserData::info(), &theirs = server.user_info();
    found.compare("chips", mine.casino(), theirs.casino());
    found.compare("free spins", mine.free_casino_interival_days(), theirs.free_casino_interival_days());
    found.compare("claims of the daily chest", mine.claimed_reward_level(), theirs.claimed_reward_level());
    found.compare("days in a row", mine.continuos_days(), theirs.continuos_days());
    found.compare("investments", mine.invest_level(), theirs.invest_level());
}};

}  // namespace
