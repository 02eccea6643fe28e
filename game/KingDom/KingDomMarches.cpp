/*
 * Opens the page for a march to a headquarters once the conditions for it are met. Scouting,
 * attacking and rallying hand `whenShieldMayEnd` a warning, a check from `KingDomHelper` and the
 * step that opens the page. The callbacks hold copies of the place or target, as they may run
 * after the function has returned.
 */
#include "game/KingDom/KingDomMarches.h"

#include "game/AllianceWar/ReinforceTipPanel.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchRallySetPanel.h"
#include "game/March/MarchScoutPanel.h"
#include "game/March/MarchTroopManager.h"

using rules::Place;

namespace KingDomMarches {

using MarchTroopManager::whenShieldMayEnd;

namespace {
void attack(const MarchTarget& target) {
    whenShieldMayEnd(
        "您处于保护状态,攻击司令部,保护将失效!", [target] { return KingDomHelper::isCanAttackKingDom(target.place); },
        [target] { MarchPanel::open(rules::MARCH_ATTACK, target); });
}
}  // namespace

void scout(Place dest) {
    whenShieldMayEnd(
        "您处于保护状态,侦查司令部,保护将失效!", [dest] { return KingDomHelper::isCanScoutKingDom(dest); },
        [target = MarchTarget::at(dest)] { MarchScoutPanel::open(target); });
}

void attack(Place dest) { attack(MarchTarget::at(dest)); }

void rescue(Place dest) {
    MarchTarget target = MarchTarget::at(dest);
    target.rescue = true;
    // The flag has to be set before this call, which copies the target into its callbacks.
    attack(target);
}

void rally(Place dest) {
    whenShieldMayEnd(
        "您处于保护状态,集结司令部,保护将失效!", [dest] { return KingDomHelper::isCanRallyKingDom(dest); },
        [target = MarchTarget::at(dest)] { UIViewLayer::open<MarchRallySetPanel>(target); });
}

// Reinforcing goes straight to its own panel, without a warning about the shield.
void reinforce(Place dest) { ReinforceTipPanel::open(dest.point()); }

}  // namespace KingDomMarches
