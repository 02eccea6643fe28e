/*
 * Answers three questions about alliances from configuration tables and constants, without keeping
 * any state.
 */
#include "rules/Alliance.h"

#include <algorithm>

#include "rules/Constants.h"

namespace rules {

bool mayManage(int row, int rank) {
    const Permission* permission = manageconfig.find(row);
    return permission && permission->isOpen && std::ranges::count(permission->ranks, rank);
}

Impeachment judgeImpeachment(const ImpeachmentFacts& facts) {
    // The first obstacle that applies is the answer, so a running impeachment is reported only
    // once the member's time and the leader's absence have both passed their limits.
    if (facts.now - facts.joined <= constant(Constant::newPlayerTime)) return Impeachment::joinedLately;
    if (facts.leaderOnline || facts.now - facts.leaderLeft <= constant(Constant::offlineTime)) return Impeachment::leaderActive;
    return facts.now - facts.lastImpeachment < constant(Constant::landingTime) ? Impeachment::running : Impeachment::possible;
}

int64_t loyaltyForHelps(int helps, int64_t earnedToday) {
    return earnedToday < constant(Constant::loyaltyDaily) ? int64_t(helps) * constant(Constant::loyaltyPerHelp) : 0;
}

}  // namespace rules
