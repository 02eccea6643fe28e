#include "game/KingDom/KingDomMarches.h"

#include "game/AllianceWar/ReinforceTipPanel.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchRallySetPanel.h"
#include "game/March/MarchScoutPanel.h"
#include "game/March/MarchTroopManager.h"

using rules::Place;

namespace KingDomMarches {

namespace {
void begin(Place dest, int marchType, const char* warning, DialogAnswer go) {
    if (MarchTroopManager::isEffectiveServer(dest.d, marchType)) MarchTroopManager::whenShieldMayEnd(warning, std::move(go));
}
}  // namespace

void scout(Place dest) {
    begin(dest, rules::MARCH_SCOUT, "您处于保护状态,侦查司令部,保护将失效!", [dest, target = MarchTarget::at(dest)] {
        if (KingDomHelper::isCanScoutKingDom(dest)) MarchScoutPanel::open(target);
    });
}

void attack(Place dest) {
    begin(dest, rules::MARCH_ATTACK, "您处于保护状态,攻击司令部,保护将失效!", [dest, target = MarchTarget::at(dest)] {
        if (KingDomHelper::isCanAttackKingDom(dest)) MarchPanel::open(rules::MARCH_ATTACK, target);
    });
}

void rally(Place dest) {
    begin(dest, rules::MARCH_RALLY, "您处于保护状态,集结司令部,保护将失效!", [dest, target = MarchTarget::at(dest)] {
        if (KingDomHelper::isCanRallyKingDom(dest)) UIViewLayer::open<MarchRallySetPanel>(target);
    });
}

void reinforce(Place dest) {
    begin(dest, rules::MARCH_REINFORCE, "您处于保护状态,增援司令部,保护将失效!",
          [dest] { ReinforceTipPanel::open(dest.point()); });
}

}  // namespace KingDomMarches
