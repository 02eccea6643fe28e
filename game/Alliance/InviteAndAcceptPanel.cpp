/*
 * Lets officers answer applications in one list and invite players found by name in another.
 * Applications arrive by askForApplications or renewApplications, and both lead to
 * showApplications, which stores and draws them. Search results live in found, which has to be set
 * up before the search bar can load into it. An answered applicant or invited player is taken out
 * of the local list without a new query.
 */
#include "game/Alliance/InviteAndAcceptPanel.h"

#include "engine/Tabs.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Profile/Profiles.h"
#include "proto/player.pb.h"
#include "rules/BuildingStrings.h"

using engine::Button, engine::Node, engine::TableView;

namespace {
constexpr int APPLICATIONS_TAB = 0;
bool isOpenToAll() { return AllianceDataHelper::getAllianceData().open(); }
}

InviteAndAcceptPanel::InviteAndAcceptPanel()
    : CommonTopPanel("InviteAndAcceptPanel", GetLanByKey(rules::BuildingStrings::STR_ALLI_MANAGE)) {}

void InviteAndAcceptPanel::setup() {
    load("allianceMemberManagementPanel.lyt");
    // The handler ignores the tab's number, as askForApplications itself returns unless the
    // applications are selected.
    node<engine::Tabs>("tabs").onSelect([this](int) {
        node<TableView>("applications").scrollToStart();
        askForApplications();
    });
    AllianceRequest::whenStale(pushes, [this] { renewApplications(); });  // an applicant may have joined another alliance
    pushes.on(CALLBACK_TYPE::ALLI_MANAGE_NUM, [this] { renewApplications(); });
    pushes.on(CALLBACK_TYPE::LOSE_APPLIES, [this] { renewApplications(); });
    askForApplications();

    found.setup(node<TableView>("players"), &msg::PlayerInfo::player_id,
                [this](Node& cell, const auto& player) { showFound(cell, player); });
    Searches::setupBar(node("searchBar"), [this](const std::string& name) {
        // Set at each search, because a successful invitation puts another notice in its place.
        node<TableView>("players").setNotice(GetLanByKey("没有搜索到查询玩家"));
        found.load(Searches::players(name, UserData::getUserId()));
    });

    // Reads the setting at the moment of the tap, so the request asks for the opposite of the
    // latest known state.
    node<Button>("openSettingBg").onClick([this] { AllianceRequest::SetAlliOpen({}, !isOpenToAll()); });
    AllianceRequest::renewAlliInfo();  // another officer may have changed the setting
}

void InviteAndAcceptPanel::refresh() {
    // The player may lose the rank while the page is open, so it is tested at each refresh and not
    // just on opening.
    if (!UserAllianceData::isLeaderOrVice()) return close();
    node("openSettleIcon").setVisible(isOpenToAll());
    node<engine::Label>("openTipLabel")
        .setText(isOpenToAll() ? GetLanByKey("提示:当前联盟开放加入") : GetLanByKey("提示:当前联盟需要申请加入"));
}

void InviteAndAcceptPanel::askForApplications() {
    if (node<engine::Tabs>("tabs").selected() != APPLICATIONS_TAB) return;
    AllianceRequest::QueryApplyAlliance(whileOpen([this](const auto& answer) { showApplications(answer); }),
                                        ListPlaceholder::orRetry(node("applications"), [this] { askForApplications(); }));
}

// For updates that the player didn't ask for: unlike askForApplications, it passes no placeholder
// with a retry. Selecting the tab asks anew, so a push that comes while the other tab is open can
// be skipped.
void InviteAndAcceptPanel::renewApplications() {
    if (node<engine::Tabs>("tabs").selected() != APPLICATIONS_TAB) return;
    AllianceRequest::renewApplications(whileOpen([this](const auto& answer) { showApplications(answer); }));
}

void InviteAndAcceptPanel::showApplications(const std::vector<msg::ApplyInfo>& answer) {
    // Must precede the update of the rows, whose cells read applier by row number.
    applier = answer;
    node<TableView>("applications").updateRows(TableView::keysOf(applier, &msg::ApplyInfo::user_id), [this](Node& cell, int row) {
        showApplication(cell, applier[size_t(row)]);
    });
}

void InviteAndAcceptPanel::showApplication(Node& cell, const msg::ApplyInfo& applicant) {
    int64_t id = applicant.user_id();
    // Packs the applicant into a PlayerInfo, so that applications and search results share
    // showPlayerRow.
    msg::PlayerInfo player;
    player.set_player_id(id);
    player.set_name(applicant.name());
    player.set_icon_id(applicant.icon_id());
    player.set_power(applicant.power());
    player.set_kill(applicant.kill());
    showPlayerRow(cell, player);
    auto answered = whileOpen([this, id] {
        // Shortens a copy and passes it on, so that the stored list and its rows change together
        // in showApplications.
        auto others = applier;
        std::erase_if(others, [id](const auto& other) { return other.user_id() == id; });
        showApplications(others);
    });
    cell.get<Button>("profileBtn").onClick([id] { openPlayerProfile(id); });
    // The capture copies the applicant itself, not the reference, so the button doesn't depend on
    // the vector that the next answer replaces.
    cell.get<Button>("acceptBtn").onClick([=] { AllianceRequest::answerApply(answered, applicant, true); });
    cell.get<Button>("rejectBtn").onClick([=] { AllianceRequest::answerApply(answered, applicant, false); });
}

void InviteAndAcceptPanel::showFound(Node& cell, const msg::PlayerInfo& player) {
    int64_t id = player.player_id();
    showPlayerRow(cell, player);
    auto invited = whileOpen([this, id] {
        // If this was the last player found, the list becomes empty although the search had
        // matches, so the notice differs from that of a search without any.
        node<TableView>("players").setNotice(GetLanByKey("没有符合条件的玩家"));
        // Takes the invited player out of the results, so the same row can't send a second
        // invitation.
        found.change([id](auto& rows) { std::erase_if(rows, [id](const auto& other) { return other.player_id() == id; }); });
    });
    cell.get<Button>("profileBtn").onClick([id] { openPlayerProfile(id); });
    auto& invite = cell.get<Button>("applyBtn");
    invite.setText(GetLanByKey("邀请"));
    invite.onClick([=] { AllianceRequest::InviteMember(invited, id); });
}
