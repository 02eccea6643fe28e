/*
 * Fills the prompt of one camp and chooses its buttons by owner. The panel keeps the march's key,
 * not a pointer, and looks the march up again on each refresh, so it closes once the march has
 * ended. Scouting and attacking pass through whenShieldMayEnd before their panels open.
 */
#include "game/March/MarchTroopEncampMapPanel.h"

#include "game/Core/CCTranslater.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchScoutPanel.h"
#include "game/March/MarchTroopDetailPanel.h"
#include "game/March/MarchTroopManager.h"
#include "game/Profile/Profiles.h"

using namespace MarchTroopManager;

MarchTroopEncampMapPanel::MarchTroopEncampMapPanel(const MarchTroop& camp)
    : MapPrompt("MarchTroopEncampMapPanel", camp.getSrc()), key(camp.key()) {}

void MarchTroopEncampMapPanel::open(const MarchKey& key) {
    if (const MarchTroop* camp = getTroopByKey(key)) UIViewLayer::open<MarchTroopEncampMapPanel>(*camp);
}

void MarchTroopEncampMapPanel::setup() {
    load("campPanel.lyt");
    offerBookmark(GetLanByKey("营地"));
    // Requests the camp again: its owner may have changed alliances since it was drawn.
    if (!getTroopByKey(key)->isMine()) requestSyncTroop(key);
}

void MarchTroopEncampMapPanel::refresh() {
    if (!getTroopByKey(key)) return close();
    const MarchTroop& camp = *getTroopByKey(key);
    // A camp is in one of three states. The player's own has `mine` set and gets recall and
    // details, a stranger's has `hostile` set and gets profile, scout and attack. For an ally both
    // are false, which leaves cancel and profile.
    bool mine = camp.isMine(),
         hostile = !mine && !AllianceDataHelper::joinedInSameAlliance(camp.info().player_info().alliance_id());
    node<engine::Label>("commonTipLabel").setText(camp.getOwnerName());

    // The target is copied into the handlers, because `camp` may be removed from the manager while
    // the prompt is open.
    auto scout = [target = MarchTarget::camp(camp)] {
        whenShieldMayEnd(
            "您处于保护状态,侦查其他玩家,保护将失效!", [target] { return isCanScout(target.place.point()); },
            [target] { MarchScoutPanel::open(target); });
    };
    auto attack = [target = MarchTarget::camp(camp)] {
        whenShieldMayEnd(
            "您处于保护状态,攻击其他玩家,保护将失效!", [target] { return isCanMarch(target.place.point(), rules::MARCH_ATTACK); },
            [target] { MarchPanel::open(rules::MARCH_OCCUPY, target); });
    };
    offer(
        "racallBtn", [key = key] { askToRecall(key); }, mine);
    offer(
        "detailsBtn", [key = key] { MarchTroopDetailPanel::open(key); }, mine);
    offer(
        "cancelBtn", [] {}, !mine && !hostile);
    offer(
        "playerProfileBtn", [owner = camp.info().user_id()] { openPlayerProfile(owner); }, !mine);
    offer("scoutBtn", scout, hostile);
    offer("attackBtn", attack, hostile);
}
