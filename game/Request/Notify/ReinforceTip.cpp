/*
 * Turns march, radar and rally data into toasts, without changing any game data. The functions for
 * lists go through the rows, drop those of the wrong type or without troops, and choose the text
 * by the destination: the headquarters have their own wording. Marches of other players go through
 * showSender(), which also filters out the player's own. Empty lists show nothing, so callers need
 * not check for them.
 */
#include "game/Request/Notify/ReinforceTip.h"

#include "game/Core/RewardTip.h"
#include "game/Data/UserData.h"
#include "proto/radar.pb.h"
#include "proto/rally.pb.h"
#include "rules/MapConfig.h"
#include "rules/Marches.h"

namespace ReinforceTip {

using rules::Notice;

namespace {

// Decides by the coordinates alone, so it works for radar entries and marches alike.
bool atHeadquarters(const msg::Point& point) { return rules::getIsKingDom(point.x(), point.y()); }

// Whether the march has troops left. If not, no toast is needed: the battle report says it.
bool isAlive(const msg::MarchInfo& march) { return rules::getTroopNumber(march) > 0; }

// Shows a toast, but none for the player's own marches to the headquarters, which these pushes include.
void showSender(const std::string& sender, const msg::Point& dest, Notice tipAtHeadquarters, Notice tip) {
    if (!atHeadquarters(dest)) RewardTip(tip, sender);
    else if (sender != UserData::getUserName()) RewardTip(tipAtHeadquarters, sender);
}

void showOnTheWay(const msg::Rows<msg::RadarEntry>& marches, Notice tipAtHeadquarters, Notice tip) {
    for (const auto& march : marches) {
        const auto& seen = march.scount_base_message();
        // The radar list can hold other kinds of marches too; only reinforcements get a toast
        // here.
        if (seen.march_type() == rules::MARCH_REINFORCE)
            showSender(seen.hero_name(), seen.dest_postion(), tipAtHeadquarters, tip);
    }
}

}  // namespace

void sendReinforceMem(const std::string& target, bool headquarters) {
    RewardTip(headquarters ? Notice::armyReinforcesHeadquarters : Notice::armyReinforces, target);
}
void selfReinforceMemArrived(const std::string& target, bool headquarters) {
    RewardTip(headquarters ? Notice::armyArrivedAtHeadquarters : Notice::armyArrived, target);
}

void receiveBackReinforceMem(const msg::Rows<msg::MarchInfo>& marches) {
    // The destination of a returning march is still the place that it reinforced, so it selects
    // the text. A march without troops is skipped.
    for (const auto& march : marches)
        if (rules::isReinforcement(march.march_type()) && isAlive(march))
            RewardTip(atHeadquarters(march.dest()) ? Notice::armyLeavesHeadquarters : Notice::reinforcementsBack,
                      march.target_player_info().name());
}

void newReinforceMem(const msg::Rows<msg::RadarEntry>& marches) {
    showOnTheWay(marches, Notice::allyReinforcesHeadquarters, Notice::allyReinforces);
}
void modifyReinforceMem(const msg::Rows<msg::RadarEntry>& marches) {
    showOnTheWay(marches, Notice::allyHurriesToHeadquarters, Notice::allyHurries);
}

void ReinforceMemArrived(const msg::Rows<msg::MarchInfo>& marches) {
    // Arrived reinforcements are recognised by MARCH_ENCAMP_REINFORCE, whereas those on their way
    // have MARCH_REINFORCE in showOnTheWay().
    for (const auto& march : marches)
        if (march.march_type() == rules::MARCH_ENCAMP_REINFORCE)
            showSender(march.player_info().name(), march.dest(), Notice::allyArrivedAtHeadquarters, Notice::allyArrived);
}

void recallReinforceMem(const msg::Rows<msg::MarchInfo>& marches) {
    // The type is not checked, so the caller must pass only reinforcements, as onUserPush() does
    // with its list of recalled ones.
    for (const auto& march : marches)
        if (isAlive(march))
            showSender(march.player_info().name(), march.dest(), Notice::allyLeavesHeadquarters, Notice::reinforcementsLeave);
}

void newAlliReinforce(const msg::RallyRecord& rally) {
    const auto& head = rally.rally_info();
    // Rallies of other types are ignored without a toast.
    if (head.march_type() != rules::MARCH_ENCAMP_RALLY) return;
    const std::string &leader = head.player_info().name(), &target = head.target_player_info().name();
    // Adds a toast with its own title and text but the icon of the reinforceAlly notice. It is for
    // the two cases that concern the player directly; a rally against another member gets the
    // plain notice, which names both sides.
    auto call = [&](const char* text) {
        RewardTipDialog::add(GetLanByKey("集结令"), GetLanByKey(text, leader),
                             rules::notifyTips.at(int(Notice::reinforceAlly)).iconIcon);
    };
    // The headquarters are checked first, so a rally against them gets their text even if the
    // named target is the player.
    if (atHeadquarters(head.dest_pos())) call("{1s}发起了针对我们司令部的集结,请大家前往增援!");
    else if (target == UserData::getUserName()) call("{1s}发起了针对您的集结,请准备迎战!");
    else RewardTip(Notice::reinforceAlly, leader, target);
}

}  // namespace ReinforceTip
