// Sends a mail of congratulation when a player reaches or unlocks something, once for each.
#include <algorithm>

#include "rules/Buildings.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "state/mail.pb.h"

namespace server {

namespace {

// Looks at a single state of the player, so it can be asked of the state before a change as well
// as of the one after.
std::vector<int> reachedBy(const Player& player) {
    const auto& info = player.game().user_info();
    int level = maxLevel(player, rules::BUILDING_ID_STRONG_HOLD);
    bool hasTroops = std::ranges::any_of(info.troops(), [](auto& troop) { return troop.troop_num() > 0; });
    std::vector<int> kinds;
    for (auto [kind, reached] : {std::pair{MailKind::cityLevel6, level >= 6},
                                 {MailKind::cityLevel10, level >= 10},
                                 {MailKind::cityLevel15, level >= 15},
                                 {MailKind::cityLevel17, level >= 17},
                                 {MailKind::power10k, info.power() >= 10'000},
                                 {MailKind::power100k, info.power() >= 100'000},
                                 {MailKind::firstTroops, hasTroops},
                                 {MailKind::highRoller, info.enable_high_casino()},
                                 {MailKind::giftMode, info.enable_alliance_gift()}})
        if (reached) kinds.push_back(kind);
    return kinds;
}

// A new kind is recorded in any case, but mailed only if there was a state before and it had not
// reached it. A player who first appears at level 10 gets no mail for that; one who goes from 5 to
// 10 in one change gets two, for 6 and 10.
const OnChange congratulate{[](World& world, const Player* before, Player& player) {
    for (int kind : reachedBy(player)) {
        // The record outlasts the state: troops lost and gained again bring no second mail.
        if (std::ranges::count(player.GetExtension(state::mailbox).milestones(), kind)) continue;
        player.MutableExtension(state::mailbox)->add_milestones(kind);
        if (before && !std::ranges::count(reachedBy(*before), kind)) sendMail(world, idOf(player), kind);
    }
}};

}  // namespace

}  // namespace server
