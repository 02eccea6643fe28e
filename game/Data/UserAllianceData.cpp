/*
 * Reads and writes the alliance part of the record that UserData holds, with no state of its own,
 * so a new player record replaces these values too.
 */
#include "game/Data/UserAllianceData.h"

#include "game/Core/System.h"
#include "game/Data/Hooks.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserData.h"
#include "proto/user.pb.h"
#include "rules/Constants.h"

namespace UserAllianceData {

// Mutable access creates the part if the record has none, so the reference is valid even without
// an alliance; the id is then 0.
msg::UserAllianceInfo& getData() { return *UserData::edit().mutable_user_alliance_info(); }
int64_t getUserAlliId() { return getData().id(); }
const std::string& getUserAlliAbbr() { return getData().abbr(); }
int getUserAlliLevel() { return getData().level(); }
void setUserAlliLevel(int rank) { getData().set_level(rank); }
int64_t getJoinAlliTime() { return getData().join_alliance_time(); }
int64_t getReadCommentId() { return getData().read_comment_id(); }
void setReadCommentId(int64_t id) { getData().set_read_comment_id(id); }
bool isLeaderOrVice() { return getUserAlliLevel() == RANK_VICE_LEADER || getUserAlliLevel() == RANK_LEADER; }
bool notJoinAllianceYet() { return !getUserAlliId(); }

// If getRecruitTime() is 1000 and the wait is 600, a call at 1200 returns 400 and clears the
// reminder. From 1600 on, officers get a reminder of 1, while for other ranks the number stays as
// it was.
int64_t updateRecruit() {
    int64_t left = Hooks::getRecruitTime() + constant(rules::Constant::recruitTime) - int64_t(System::getEpochTime());
    if (left > 0) NotifyModifyNum::setRecruitNum(0);
    else if (isLeaderOrVice()) NotifyModifyNum::setRecruitNum(1);
    return left;
}

}  // namespace UserAllianceData
