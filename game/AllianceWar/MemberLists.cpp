/*
 * Fills the two pages that show members of the player's own alliance by rank. Each page's setup
 * loads a layout and calls listMembers with a caption and an action, and listMembers keeps the
 * list up to date through followMembers. Each row gets one button, which passes that row's member
 * to the action. The layout must be loaded first, because the list is looked up in it by name.
 */
#include "game/AllianceWar/MemberLists.h"

#include "game/Alliance/AllianceMemberPanel.h"
#include "game/Alliance/AllianceOnlyPage.h"
#include "game/Alliance/RankedList.h"
#include "game/AllianceWar/ReinforceTipPanel.h"
#include "game/AllianceWar/ResHelpChoosePanel.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/March/MarchTroopManager.h"
#include "rules/BuildingStrings.h"
#include "rules/Buildings.h"

using engine::Button;
using namespace MarchTroopManager;

namespace {

const BuildingPage marketPlace{{rules::BUILDING_ID_MARKET_PLACE},
                               BuildingPanel::show<AllianceOnlyPage<AllianceResourceHelpPanel>>};

}  // namespace

void MemberList::listMembers(const rules::TextKey& action, void (*act)(const msg::PlayerInfo&)) {
    // Holds the translated caption and the action by value, since rows are also filled on later
    // updates, after listMembers has returned.
    auto showMember = [title = GetLanByKey(action), act](engine::Node& cell, const msg::PlayerInfo& member) {
        auto& button = showMemberRow(cell, member, true);
        button.setText(title);
        button.onClick([act, member] { act(member); });
    };
    auto& list = node<engine::TableView>("memberScrollview");
    auto show = [&list, showMember](const std::vector<msg::PlayerInfo>& members) {
        listByRank(list, members, "allianceMemberListUnit1.lyt", showMember);
    };
    followMembers(pushes, list, AllianceDataHelper::getAllianceId(), whileOpen(show));
}

void AllianceReinforcePanel::setup() {
    load("membersToHelp.lyt");
    listMembers(rules::BuildingStrings::STR_REINFORCE, [](auto& member) { ReinforceTipPanel::open(member); });
}

void AllianceResourceHelpPanel::setup() {
    load(marketPosId ? "marketPanel.lyt" : "membersToHelp.lyt");
    listMembers({"运送"}, ResHelpChoosePanel::open);
    // Without a position the layout is membersToHelp.lyt, and the upgrade button is looked up only
    // in the marketplace's own layout.
    if (!marketPosId) return;
    node<Button>("upgradeCenterBtn").onClick([] {
        constexpr int kind = rules::BUILDING_ID_MARKET_PLACE;
        CommonDescPanel::openBuilding(kind, BuildingDataHelper::getMaxBuildLv(kind));
    });
}
