#include "game/AllianceWar/MemberLists.h"

#include "game/Alliance/AllianceMemberPanel.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/MemberPage.h"
#include "game/Alliance/RankedList.h"
#include "game/AllianceWar/ReinforceTipPanel.h"
#include "game/AllianceWar/ResHelpChoosePanel.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Common/ListSign.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Mail/MailHelper.h"
#include "game/March/MarchTroopManager.h"
#include "rules/BuildingStrings.h"
#include "rules/Buildings.h"

using engine::Button;
using namespace MarchTroopManager;

namespace {

const BuildingPage marketPlace{{rules::BUILDING_ID_MARKET_PLACE}, BuildingPanel::show<MemberPage<AllianceResourceHelpPanel>>};

}  // namespace

void MemberList::listMembers(const rules::Text& action, void (*act)(const msg::PlayerInfo&)) {
    auto showMember = [title = GetLanByKey(action), act](engine::Node& cell, const msg::PlayerInfo& member) {
        auto& button = showMemberRow(cell, member, true);
        button.setText(title);
        button.onClick([act, member] { act(member); });
    };
    show = whileOpen([this, showMember](const AllianceRequest::Players& members) {
        listByRank(node<engine::TableView>("memberScrollview"), members, "allianceMemberListUnit1.lyt", showMember);
    });
    MailHelper::onNotice(pushes, [this] { renew(); });
    pushes.on(CALLBACK_TYPE::REFUSED, [this] { renew(); });
    ask();
}

void MemberList::ask() {
    ownRank = UserAllianceData::getUserAlliLevel();
    AllianceRequest::requestAllianceMembers(show, AllianceDataHelper::getAllianceId(),
                                            ListSign::orRetry(node("memberScrollview"), [this] { ask(); }));
}

void MemberList::renew() {
    if (!node<engine::TableView>("memberScrollview").rows()) return;  // they are still to come
    ownRank = UserAllianceData::getUserAlliLevel();
    AllianceRequest::renewAllianceMembers(show, AllianceDataHelper::getAllianceId());
}

void MemberList::refresh() {
    if (ownRank != UserAllianceData::getUserAlliLevel()) renew();
}

void AllianceReinforcePanel::setup() {
    load("membersToHelp.lyt");
    listMembers(rules::BuildingStrings::STR_REINFORCE, [](auto& member) { ReinforceTipPanel::open(member); });
}

void AllianceResourceHelpPanel::setup() {
    load(marketPosId ? "marketPanel.lyt" : "membersToHelp.lyt");
    listMembers({"运送"}, ResHelpChoosePanel::open);
    if (!marketPosId) return;
    node<Button>("upgradeCenterBtn").onClick([] {
        constexpr int kind = rules::BUILDING_ID_MARKET_PLACE;
        CommonDescPanel::openBuilding(kind, BuildingDataHelper::getMaxBuildLv(kind));
    });
}
