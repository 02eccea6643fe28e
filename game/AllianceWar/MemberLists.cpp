#include "game/AllianceWar/MemberLists.h"

#include "game/Alliance/AllianceRecommendedPanel.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/RankedList.h"
#include "game/AllianceWar/ReinforceTipPanel.h"
#include "game/AllianceWar/ResHelpChoosePanel.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Common/Faces.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/March/MarchTroopManager.h"
#include "rules/BuildingStrings.h"
#include "rules/Buildings.h"

using engine::Button, engine::Label;
using namespace MarchTroopManager;

namespace {

std::string lastLoginOf(const msg::PlayerInfo& member) {
    if (!UserAllianceData::isLeaderOrVice()) return GetLanByKey("权限不足");
    return member.online() ? GetLanByKey("在线") : CCTimeDate::getOffLineTime(double(member.last_logout_time()));
}

void reinforce(const msg::PlayerInfo& member) {
    if (!isEffectiveServer(member.position().d(), rules::MARCH_REINFORCE)) return;
    if (MyReinforceByPlayerId(member.player_id()))
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("已经对该盟友增援了一支部队,不能再次增援"));
    whenShieldMayEnd("您处于保护状态,增援其他玩家,保护将失效!", [member] { ReinforceTipPanel::open(member); });
}

const BuildingPage marketPlace{{rules::BUILDING_ID_MARKET_PLACE}, BuildingPanel::show<AllianceResourceHelpPanel>};

}  // namespace

void MemberList::listMembers(const char* layout, const rules::Text& action, void (*act)(const msg::PlayerInfo&)) {
    load(layout);
    auto showMember = [title = GetLanByKey(action), act](engine::Node& cell, const msg::PlayerInfo& member) {
        showPortrait(cell.get("portrait"), member.player_id(), member.icon_id());
        cell.get<Label>("playerName").setText(member.name());
        cell.get<Label>("playerDevelopment").setText(numberAddThousandSeparator(double(member.power())));
        cell.get<Label>("lastLogin").setText(lastLoginOf(member));
        auto& button = cell.get<Button>("functionBtn");
        button.setText(title);
        button.setVisible(member.player_id() != UserData::getUserId());
        button.onClick([act, member] { act(member); });
    };
    auto show = [this, showMember](const AllianceRequest::Players& members) {
        listByRank(node<engine::TableView>("memberScrollview"), members, "memberToHelp.lyt", showMember);
    };
    AllianceRequest::requestAllianceMembers(whileOpen(show), AllianceDataHelper::getAllianceId());
}

void AllianceReinforcePanel::setup() { listMembers("membersToHelp.lyt", rules::BuildingStrings::STR_REINFORCE, reinforce); }

void AllianceResourceHelpPanel::setup() {
    if (!AllianceDataHelper::haveJoinedAlliance()) return void(AllianceRecommendedPanel::insideOtherPanel(layer()));
    listMembers(marketPosId ? "marketPanel.lyt" : "membersToHelp.lyt", {"运送"}, ResHelpChoosePanel::open);
    if (!marketPosId) return;
    node<Button>("upgradeCenterBtn").onClick([] {
        constexpr int kind = rules::BUILDING_ID_MARKET_PLACE;
        CommonDescPanel::openBuilding(kind, BuildingDataHelper::getMaxBuildLv(kind));
    });
}
