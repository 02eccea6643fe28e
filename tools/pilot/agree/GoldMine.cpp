// Compares client and server: the gold mine, and the numbers and rewards of friends and referrals.
#include "game/Data/UserData.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

// Both references come from one auto declaration, which compiles only if the client's info and the
// server's user info have the same type. A new field can therefore be read with the same getter on
// both sides.
const ConsistencyCheck goldMine{[](const msg::SyncDateResp& server, Differences& found) {
    const auto &mine = UserData::info(), &theirs = server.user_info();
    // Compares the stored time, not the gold gathered since, so the result does not depend on when
    // the check runs.
    found.compare("last gold of the mine", mine.last_collect_gold_time(), theirs.last_collect_gold_time());
    found.compare("invitations", mine.social_invite_amount(), theirs.social_invite_amount());
    found.compare("most friends", mine.social_friend_amount_history_max(), theirs.social_friend_amount_history_max());
    found.compare("milestone of friends", mine.social_friend_amount_reward_level(), theirs.social_friend_amount_reward_level());
    found.compare("referrer", mine.master_birth_id(), theirs.master_birth_id());
    found.compare("referral reward", mine.referral_growth_reward_level(), theirs.referral_growth_reward_level());
}};

}  // namespace
