// The player's own membership: alliance, rank, and the last comment read on its message board. For the alliance itself, see
// AllianceDataHelper.h.
#pragma once

#include <cstdint>
#include <string>

namespace msg {
class UserAllianceInfo;
}

namespace UserAllianceData {

enum Rank : int { RANK_VICE_LEADER = 4, RANK_LEADER = 5 };  // ranks begin at 1; 0: no alliance

msg::UserAllianceInfo& getData();  // a part of the player's record
int64_t getUserAlliId();
const std::string& getUserAlliAbbr();
int getUserAlliLevel();
void setUserAlliLevel(int rank);
int64_t getJoinAlliTime();
int64_t getReadCommentId();
void setReadCommentId(int64_t id);
bool isLeaderOrVice();
bool notJoinAllianceYet();

// Sets the reminder that officers get when they can recruit again. Returns the seconds until then; 0 or less: now.
int64_t updateRecruit();

}  // namespace UserAllianceData
