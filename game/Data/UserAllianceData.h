// The player's own membership: his alliance, his rank in it, and how far he has read its message board. The alliance itself is in
// AllianceDataHelper.h.
#pragma once

#include <cstdint>
#include <string>

namespace msg {
class UserAllianceInfo;
}

namespace UserAllianceData {

enum Rank : int { RANK_VICE_LEADER = 4, RANK_LEADER = 5 };  // from 1; 0 outside of alliances

msg::UserAllianceInfo& getData();  // in the player's record
int64_t getUserAlliId();
const std::string& getUserAlliAbbr();
int getUserAlliLevel();
void setUserAlliLevel(int rank);
int64_t getJoinAlliTime();
int64_t getReadCommentId();
void setReadCommentId(int64_t id);
bool isLeaderOrVice();
bool notJoinAllianceYet();

// Sets the reminder that officers get when they may recruit again. Gives back the seconds until then, 0 or less when it is time.
int64_t updateRecruit();

}  // namespace UserAllianceData
