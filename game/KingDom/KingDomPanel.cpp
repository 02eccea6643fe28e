/*
 * Shows a headquarters in two forms, the list of titles and the king's menu, on a common base
 * page. The base loads the layout, connects the buttons and chooses the music in `setup`, so both
 * forms call it before they touch their list. `refresh` adapts the page to who holds the place,
 * and calls `showKing` twice for a new king: at once with the data in the record, then with the
 * full answer. The menu leads to the list of titles and to the panels for gifts and taxes.
 */
#include "game/KingDom/KingDomPanel.h"

#include "engine/EditBox.h"
#include "engine/TableView.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Data/UserData.h"
#include "game/Help/HelpDetailPanel.h"
#include "game/KingDom/KingDomCards.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/KingDom/KingDomMarches.h"
#include "game/KingDom/KingDomPrivilegePanel.h"
#include "game/KingDom/KingDomReinforcePanel.h"
#include "game/Profile/ProfileHelper.h"
#include "game/Profile/Profiles.h"
#include "proto/kingdom.pb.h"
#include "proto/user.pb.h"
#include "rules/Alliance.h"
#include "rules/Notices.h"
#include "rules/Titles.h"

using engine::Button, engine::Label, engine::Node, engine::Sprite, engine::TableView;
using namespace KingDomHelper;

namespace {

class KingDomHelpInforPanel : public Dialog {
 public:
    KingDomHelpInforPanel() : Dialog("KingDomHelpInforPanel") {}

 private:
    static constexpr int FIRST = 71, SECTIONS = 4;  // rows of `helpPanelDesc`: a heading, then its text
    void setup() override {
        load("headquarterHelp.lyt");
        node<TableView>("list").setRows(SECTIONS, [](Node& cell, int row) {
            // Headings and texts alternate: row 0 reads 71 and 72, and row 3 reads 77 and 78.
            cell.get<Label>("sectionLabel").setText(GetLanByKey(rules::helpPanelDesc.at(FIRST + 2 * row).helpDesc));
            cell.get<Label>("textLabel").setText(GetLanByKey(rules::helpPanelDesc.at(FIRST + 2 * row + 1).helpDesc));
        });
    }
};

}  // namespace

void HeadquartersPage::setup() {
    load("headquarterPanel.lyt");
    // The list of titles can be opened on top of the king's menu. It then leaves the music alone,
    // or closing it would bring back the world music while the menu is still open.
    switchedMusic = name() == "KingDomManagerPanel" || !CCPanelManager::checkExsit("KingDomManagerPanel");
    if (switchedMusic) AudioProxy::playMusic(AudioConfig::headquarterMusic);
    node<Button>("helpBtn").onClick([this] { help(); });
    node<Button>("profileBtn").onClick([this] {
        close();
        openPlayerProfile(kingId);
    });
    node<Button>("reinforceBtn").onClick([this] {
        close();
        (isYourAllianceKing(dest.d) ? KingDomMarches::reinforce : KingDomMarches::attack)(dest);
    });
    node<Button>("checkInforBtn").onClick([this] {
        // Looking at the garrison leaves this page open beneath, unlike a rally, which closes it
        // first.
        if (isYourAllianceKing(dest.d)) return void(UIViewLayer::open<KingDomReinforcePanel>());
        close();
        KingDomMarches::rally(dest);
    });

    auto& box = node<engine::EditBox>("broadcastBox");
    box.setLimit(rules::constant(rules::Constant::broadcastAmount));
    box.onPublish(ProfileHelper::changeUserAnnouncement);
}

void HeadquartersPage::closed() {
    CommonTopPanel::closed();
    // Only the page that started the music ends it.
    if (switchedMusic) AudioProxy::playMusic(AudioConfig::worldMusic);
}

void HeadquartersPage::refresh() {
    bool ours = isYourAllianceKing(dest.d);
    node<Button>("reinforceBtn").setText(GetLanByKey(ours ? "增援" : "攻击"));
    node<Button>("reinforceBtn").setPicture(ours ? "btn_green_256_90.png" : "btn_red_256_90.png", true);
    node<Button>("checkInforBtn").setText(GetLanByKey(ours ? "查看驻军" : "集结"));

    const msg::WonderInfo* wonder = getChiefInfo(dest.d);
    // Stores the new king and keeps the former id for the comparison below. An id of 0 stands for
    // both a missing record and a vacant headquarters.
    int64_t before = std::exchange(kingId, wonder ? wonder->king_info().player_id() : 0);
    node("headquarterActivedNode").setVisible(!kingId);
    node("headquarterProtectedNode").setVisible(kingId);
    auto& box = node<engine::EditBox>("broadcastBox");
    // The king gets a box to edit the broadcast, and others see the plate in its place.
    box.setVisible(isYourselfKing(dest.d));
    node("broadcastPlate").setVisible(!box.visible());
    showPublished(box, UserData::info().announcement());
    // Without this test, a refresh with the same king would send the request again and put the
    // shorter data back on the card.
    if (!kingId || kingId == before) return;
    // Works on a copy, so that the additions for the card do not get into the record.
    msg::PlayerInfo known = wonder->king_info();
    // The card reads rank and tag from the alliance's part of the message, so both are filled in
    // there. The rank follows from the rule that a king leads their alliance.
    known.mutable_alliance_info()->set_level(rules::RANK_LEADER);
    known.mutable_alliance_info()->set_abbr(known.alliance_abbr());
    showKing(known);
    AllianceRequest::renewUserInfo(whileOpen([this](const msg::PlayerInfo& king) { showKing(king); }), kingId);
}

void HeadquartersPage::showKing(const msg::PlayerInfo& king) {
    // The answer may arrive after the headquarters has changed hands, and would then show the
    // former king.
    if (king.player_id() != kingId) return;
    showPlayerCard(node("headquarterProtectedNode"), king);
    const std::string& tag = king.alliance_info().abbr();
    // A king Ann with the tag ABC is shown as (ABC)Ann, and without a tag the brackets are left
    // out too.
    node<Label>("playerNameLabel")
        .setText(tag.empty() ? GetLanByKey("总统:%s", king.name()) : GetLanByKey("总统:(%s)%s", tag, king.name()));
}

// --- the titles

KingDomPanel::KingDomPanel(rules::Place dest) : HeadquartersPage("KingDomPanel", GetLanByKey("司令部"), dest) {}

void KingDomPanel::help() { HelpDetailPanel::open(HELP_DETAIL::KINGDOM_RIGHT); }

void KingDomPanel::setup() {
    HeadquartersPage::setup();
    auto& list = node<TableView>("list");
    std::vector<int> titles = getPlayerTitlesConfig();
    list.setCell("headquarterTitleUnit.lyt");
    // Captures the titles and the kingdom by value, so the row function does not depend on local
    // variables of `setup`. The officer is looked up anew whenever a row is filled.
    list.setRows(int(titles.size()), [titles, area = dest.d](Node& cell, int row) {
        const auto& title = rules::playerTitle.at(titles[size_t(row)]);
        const auto* officer = getOfficerByTitleId(area, titles[size_t(row)]);
        showTitleRow(cell, title, officer);
        cell.get("arrowSprite").setVisible(officer);
    });
    list.onTap([titles, area = dest.d](int row) {
        if (const auto* officer = getOfficerByTitleId(area, titles[size_t(row)]))
            openPlayerProfile(officer->player_info().player_id());
    });
}

void KingDomPanel::refresh() {
    // The base page comes first, then the rows are filled again to show new holders and expired
    // terms.
    HeadquartersPage::refresh();
    node<TableView>("list").updateRows();
}

// --- the king's menu

KingDomManagerPanel::KingDomManagerPanel(rules::Place dest)
    : HeadquartersPage("KingDomManagerPanel", GetLanByKey("司令部管理"), dest) {}

void KingDomManagerPanel::help() { UIViewLayer::open<KingDomHelpInforPanel>(); }

void KingDomManagerPanel::setup() {
    HeadquartersPage::setup();
    // Being static, the table outlives `setup`, and the callbacks of the list can use it without a
    // capture.
    static constexpr struct {
        const char* text;
        void (*open)(rules::Place);
    } menu[] = {{"称号", [](rules::Place dest) { UIViewLayer::open<KingDomPanel>(dest); }},
                {"发放礼包",
                 [](rules::Place dest) {
                     // The menu may still be open after the headquarters is lost, so the king is
                     // checked again at the tap.
                     if (!refuseIf(!isYourselfKing(dest.d), "您已经不是国王,无法发放功勋礼包")) openKingDomPrivilegeGiftPanel();
                 }},
                {"征税", [](rules::Place dest) {
                     if (!refuseIf(!isYourselfKing(dest.d), "您已经不是国王,无法向联盟征税")) openKingDomPrivilegeTaxPanel();
                 }}};
    auto& list = node<TableView>("list");
    list.setCell("headquarterMenuUnit.lyt");
    list.setRows(int(std::size(menu)), [](Node& cell, int row) {
        // The pictures are numbered from 1, so row 0 takes picture 1. A new entry in the menu
        // needs a picture with the next number.
        cell.get<Sprite>("iconSprite").setPicture(fillText("headquarterIcon_hq_manage_%d.png", row + 1));
        cell.get<Label>("nameLabel").setText(GetLanByKey(menu[row].text));
    });
    list.onTap([dest = dest](int row) { menu[row].open(dest); });
}
