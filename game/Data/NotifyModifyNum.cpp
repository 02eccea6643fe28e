/*
 * Holds the badge counters in one `Synced` struct. Setters overwrite a counter, while the update
 * functions change it by a difference and keep it in range. The sum for the alliance button is not
 * stored but added up on each call, so it follows the player's rank and the current help requests.
 */
#include "game/Data/NotifyModifyNum.h"

#include <algorithm>
#include <climits>

#include "game/Core/State.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "proto/alliance_help.pb.h"
#include "proto/comment.pb.h"
#include "rules/Constants.h"

namespace {

struct Numbers {
    int gift = 0, comment = 0, war = 0, prison = 0, invite = 0, apply = 0, recruit = 0;
};
Synced<Numbers> numbers;

// Adds in 64 bits, so the sum cannot overflow before it is clamped: 2 with -5 gives 0, and
// `INT_MAX` with 1 stays `INT_MAX`.
void update(int& number, int64_t by) { number = int(std::clamp<int64_t>(number + by, 0, INT_MAX)); }

}  // namespace

namespace NotifyModifyNum {

int getGiftNum() { return numbers->gift; }
int getCommentNum() { return numbers->comment; }
int getWarNum() { return numbers->war; }
int getPrisionNum() { return numbers->prison; }
int getInviteNum() { return numbers->invite; }
int getApplyNum() { return numbers->apply; }
int getRecruitNum() { return numbers->recruit; }

void setGiftNum(int num) { numbers->gift = num; }
void setCommentNum(int num) { numbers->comment = num; }
void setWarNum(int num) { numbers->war = num; }
void setPrisionNum(int num) { numbers->prison = num; }
void setInviteNum(int num) { numbers->invite = num; }
void setApplyNum(int num) { numbers->apply = num; }
void setRecruitNum(int num) { numbers->recruit = num; }

void updateGiftNum(int by) { update(numbers->gift, by); }
void updateCommentNum(int by) { update(numbers->comment, by); }
void updateWarNum(int by) { update(numbers->war, by); }
void updatePrisionNum(int by) { update(numbers->prison, by); }
void updateInviteNum(int by) { update(numbers->invite, by); }
void updateApplyNum(int by) { update(numbers->apply, by); }

// Counts one by one up to the limit. If that were 50, three comments by others would raise 49 to
// 50.
void updateCommentNumByPush(const msg::Rows<msg::AllianceComment>& comments) {
    for (const msg::AllianceComment& comment : comments)
        if (comment.author_id() != UserData::getUserId())
            setCommentNum(std::min(getCommentNum() + 1, rules::constant(rules::Constant::commentsLimit)));
}

int getAlliNotifyNum() {
    // The recruiting reminder, like the applications, counts only for the leader and vice leaders.
    int forOfficers = UserAllianceData::isLeaderOrVice() ? getApplyNum() + getRecruitNum() : 0;
    return getCommentNum() + getWarNum() + forOfficers + getInviteNum() + int(AllianceHelpHelper::getOtherHelpInfo().size());
}

// Fields not named in the braces take their default of 0. The prisoners are read before the
// assignment, so their number survives.
void clearAlliNotifyNum() { *numbers = {.prison = getPrisionNum()}; }

}  // namespace NotifyModifyNum
