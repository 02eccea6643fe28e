/*
 * Fills the shared rally header from one record: names, troop numbers, and a bar with the time
 * left. It keeps no state, so each call computes everything anew from the record and the current
 * time, and the countdown moves on only when the caller calls again.
 */
#include "game/AllianceWar/RallyHead.h"

#include <cmath>

#include "engine/Label.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "rules/Marches.h"

using engine::Label;

namespace {

std::string nameOf(const msg::PlayerInfo& player) { return getAbbr(player.alliance_info().abbr()) + player.name(); }

// Returns "gathered/capacity". `max_troop_num` does not include the troops of a rally's leader.
std::string troopsOf(const msg::RallyRecord& rally) {
    const auto& info = rally.rally_info();
    double gathered = 0, capacity = double(info.max_troop_num());
    for (const auto& march : rally.rally_marches()) {
        auto troops = double(rules::getTroopNumber(march));
        gathered += troops;
        // The leader's own march raises both numbers. With a limit of 100,000, a leader's 50,000
        // and a member's 30,000, the text is "80,000/150,000".
        if (march.user_id() == march.rally_user_id()) capacity += troops;
    }
    return numberAddThousandSeparator(gathered) + "/" + numberAddThousandSeparator(capacity);
}

}  // namespace

void showRallyHead(engine::Node& head, const msg::RallyRecord& rally, ALLY_TYPE type) {
    const auto& info = rally.rally_info();
    head.get<Label>("attackerLabel").setText(nameOf(info.player_info()));
    head.get<Label>("targetLabel").setText(isAtHeadquarters(info) ? GetLanByKey("司令部") : nameOf(info.target_player_info()));
    head.get<Label>("troopNumberDescLabel").setText(GetLanByKey(type == ALLY_TYPE::ALLY ? "集结部队数量" : "增援部队数量"));
    head.get<Label>("troopNumberLabel").setText(troopsOf(rally));

    // The bar empties as the time runs out.
    auto& bar = head.get("reputationProgressBar");
    // Rounding up makes 0 appear only once the end is reached. With start 1000, duration 300 and
    // time 1240.4, 59.6 becomes 60, and the share passed on is 1 - 60/300 = 0.8. The lower bound
    // of 1 for the duration avoids a division by zero.
    double left = std::max(0., std::ceil(double(info.start_time() + info.duration()) - System::getEpochTime()));
    const char* caption = info.march_type() == rules::MARCH_ENCAMP_RALLY ? "等待时间:" : "到达时间:";
    showTimeLeft(bar, left, 1 - left / std::max(1., double(info.duration())), GetLanByKey(caption));
    // Comes after showTimeLeft so that the waiting text is the one that remains on the label.
    if (left == 0) bar.get<Label>("timeLabel").setText(GetLanByKey("等待中"));
}
