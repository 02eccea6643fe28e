#include "game/Data/UserAllianceData.h"

#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/ChatTokenData.h"
#include "game/Data/Hooks.h"
#include "game/Data/NotifyModifyNum.h"
#include "proto/player.pb.h"
#include "rules/Constants.h"

namespace {
Loaded<msg::UserAllianceInfo> membership;
}

namespace UserAllianceData {

void setData(const msg::UserAllianceInfo& data) { *membership = data; }
const msg::UserAllianceInfo& getData() { return *membership; }
int64_t getUserAlliId() { return membership->id(); }
const std::string& getUserAlliAbbr() { return membership->abbr(); }
int getUserAlliLevel() { return membership->level(); }
void setUserAlliLevel(int rank) { membership->set_level(rank); }
int64_t getJoinAlliTime() { return membership->join_alliance_time(); }
int64_t getReadCommentId() { return membership->read_comment_id(); }
void setReadCommentId(int64_t id) { membership->set_read_comment_id(id); }
bool isLeaderOrVice() { return getUserAlliLevel() == RANK_VICE_LEADER || getUserAlliLevel() == RANK_LEADER; }
bool notJoinAllianceYet() { return !getUserAlliId(); }

int64_t updateRecruit() {
    int64_t left = Hooks::getRecruitTime() + constant(rules::Constant::recruitTime) - int64_t(System::getEpochTime());
    if (left > 0) NotifyModifyNum::setRecruitNum(0);
    else if (isLeaderOrVice()) NotifyModifyNum::setRecruitNum(1);
    return left;
}

void clear() {
    membership->Clear();
    NotifyModifyNum::setCommentNum(0);
    Hooks::exitChat(ChatTokenData::ALLIANCE_ROOM);
}

}  // namespace UserAllianceData
