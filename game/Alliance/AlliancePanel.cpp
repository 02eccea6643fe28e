/*
 * Shows the main page of the player's alliance once the server has sent the alliance's info, and
 * leads from there to the other pages. The request comes first, and its answer loads the layout,
 * sets up the header and may open a first page on top. From then on refresh() fills the head, the
 * announcement and the badges from the shared data, and showRows() decides which menu rows exist.
 * `rows` translates a row index into the page it stands for, so it must be up to date whenever the
 * list makes a cell.
 */
#include "game/Alliance/AlliancePanel.h"

#include "engine/ScrollingText.h"
#include "engine/TableView.h"
#include "game/Alliance/AllianceGiftPanel.h"
#include "game/Alliance/AllianceHelpPanel.h"
#include "game/Alliance/AllianceManagementPanel.h"
#include "game/Alliance/AllianceMemberPanel.h"
#include "game/Alliance/AllianceRecruitPanel.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceShop/AllianceStorePanel.h"
#include "game/Alliance/AllianceStatsPanel.h"
#include "game/Alliance/AllianceWidgets.h"
#include "game/Alliance/InviteAndAcceptPanel.h"
#include "game/Alliance/LeaveAlliancePanel.h"
#include "game/AllianceWar/AllianceWarPanel.h"
#include "game/AllianceWar/MemberLists.h"
#include "game/Common/Badge.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Mail/MailHelper.h"
#include "game/Mail/MailWritePanel.h"
#include "game/Map/GameMapScene.h"
#include "game/Message/MessageBoards.h"
#include "proto/alliance.pb.h"
#include "proto/alliance_help.pb.h"
#include "rules/Constants.h"

using AllianceDataHelper::getAllianceData, AllianceDataHelper::getAllianceId;
using engine::Button, engine::Label;

namespace {

// Rows of other kinds are left as they are. Both makeRow() and showRows() call this, for new cells
// and for those already on screen.
void showCount(engine::Node& row, int content) {
    if (content == rules::TIME_HELP_CONTENT)
        showBadge(row.get("pushTipNode"), int(AllianceHelpHelper::getOtherHelpInfo().size()));
    if (content == rules::ALLI_WAR_CONTENT) showBadge(row.get("pushTipNode"), NotifyModifyNum::getWarNum());
}

}  // namespace

void AlliancePanel::open(int content) {
    // Without a new window there is no page to add, and `content` has no effect.
    if (auto* window = UIViewLayer::open<AlliancePanelController>()) window->addContent<AlliancePanel>({}, *window, content);
}

void AlliancePanel::setup() {
    ask();
    AllianceRequest::whenStale(pushes, [] { AllianceRequest::renewAlliInfo(); });
}

void AlliancePanel::ask() {
    // The layout is loaded with the answer and not before, so the nodes used below do not exist
    // until then. The message itself is not read, as the page takes its data from
    // AllianceDataHelper.
    auto show = [this](const msg::AllianceInfo&) {
        load("allianceMainPanel.lyt");
        setupHeader();
        // Starts with no rows. showRows() sets the number once it knows which rows apply.
        node<engine::TableView>("list").setRows(0, [this](int row) { return makeRow(row); });
        // The page goes on top of this one, so the back button leads from it to the main page.
        if (first != rules::MAIN_CONTENT) changeOtherContent(first);
    };
    // The placeholder gets ask() for its retry, which repeats the whole sequence, including the
    // opening of the first page.
    AllianceRequest::QueryAlliInfo(whileOpen(show), getAllianceId(), ListPlaceholder::orRetry(layer(), [this] { ask(); }));
}

void AlliancePanel::setupHeader() {
    node<Button>("giftSprite").onClick([this] { window.addContent<AllianceGiftPanel>({}); });
    node<Button>("allianceMailBtn").onClick([] {
        // The alliance is looked up at the tap, not when the page is set up, and no mail page
        // opens if it cannot receive mail.
        if (MailHelper::isEffectiveReciver(getAllianceId())) MailWritePanel::toAlliance();
    });
    node<Button>("allianceCommentsBtn").onClick([] { openAllianceBoard(getAllianceId(), true); });
    node<Button>("allianceRecruitBtn").onClick([] { UIViewLayer::open<AllianceRecruitPanel>(); });
    node<Button>("allianceApplicationBtn").onClick([] { UIViewLayer::open<InviteAndAcceptPanel>(); });
}

engine::Ref<engine::Node> AlliancePanel::makeRow(int row) {
    engine::Size room = node("list").size();
    int content = rows[size_t(row)];
    if (content != rules::MAIN_CONTENT) {
        auto cell = makeMenuRow(room, rules::alli.at(content), [this, content] { changeOtherContent(content); });
        // Needed here because showRows() reaches only the cells that exist at that moment.
        showCount(*cell, content);
        return cell;
    }
    // The headquarters row has its own layout and leads to the map, not to a page in this window.
    auto cell = engine::Layout::load("allianceMainPanelUnit1.lyt", {room.w, 0});
    cell->get<Button>("headquarterBtn").onClick([] {
        GameMapScene::show(rules::getKingDomPosition(UserData::getUserPosition().d()));
    });
    return cell;
}

void AlliancePanel::refresh() {
    // Must come before the nodes are filled, since there is no alliance to show any more.
    if (!AllianceDataHelper::haveJoinedAlliance())
        return Hooks::removeAlliPanel();  // the membership may have ended while the connection was lost
    const auto& alliance = getAllianceData();
    showAllianceHead(node("head"), alliance);
    node<Label>("allianceGiftLabel").setText(GetLanByKey("礼物等级") + std::to_string(alliance.gift_level()));

    // Read anew at each refresh, so a promotion or demotion takes effect while the page is open.
    bool isOfficer = UserAllianceData::isLeaderOrVice();
    using Edited = std::function<void(const std::string&)>;
    auto& line = node<engine::ScrollingText>("allianceBroadcastInputSprite");
    bool leads = UserAllianceData::getUserAlliLevel() == rules::RANK_LEADER;
    line.setPlaceholder(leads ? GetLanByKey("点击输入联盟广播内容") : GetLanByKey("暂无联盟广播"));
    // Members who are not officers get an empty function, so no edit of theirs reaches
    // changeAnnouncement().
    line.allowEditing(constant(rules::Constant::broadcastAmount),
                      isOfficer ? Edited(AllianceRequest::changeAnnouncement) : Edited());
    // Set only if it differs, so that a refresh without news leaves the line alone.
    if (line.text() != alliance.announcement()) line.setText(alliance.announcement());
    node<Button>("allianceApplicationBtn").setEnabled(isOfficer);
    UserAllianceData::updateRecruit();
    showBadge(node("giftSprite").get("badge"), std::min(NotifyModifyNum::getGiftNum(), MOST_COUNTED));
    showBadge(node("allianceCommentsBtn").get("badge"), NotifyModifyNum::getCommentNum());
    // Other members get 0 here and for the applications, whatever number is stored, which also
    // replaces a count shown before a demotion.
    showBadge(node("allianceRecruitBtn").get("badge"), isOfficer ? NotifyModifyNum::getRecruitNum() : 0);
    showBadge(node("allianceApplicationBtn").get("badge"), isOfficer ? NotifyModifyNum::getApplyNum() : 0);
    showRows();
}

// Collects the rows that apply now. For a leader whose alliance holds the throne, these are the
// headquarters, followed by the entries of `rules::alli` without the one for leaving. A leader
// never gets that entry.
void AlliancePanel::showRows() {
    std::vector<int> now;
    if (KingDomHelper::isYourAllianceKing(UserData::getUserPosition().d())) now.push_back(rules::MAIN_CONTENT);
    bool leads = getAllianceData().leader_id() == UserData::getUserId();
    for (const auto& [content, row] : rules::alli)
        if (content != rules::LEAVE_CONTENT || !leads) now.push_back(content);

    auto& list = node<engine::TableView>("list");
    // Reloads only if the rows themselves have changed; otherwise new badges are enough. `rows`
    // must be replaced before the reload, because makeRow() looks up its content there.
    if (now != rows) {
        rows = std::move(now);
        list.reload(int(rows.size()));
    }
    for (int row = 0; row < list.rows(); ++row)
        if (engine::Node* cell = list.cell(row)) showCount(*cell, rows[size_t(row)]);
}

// `content` needs an entry in `rules::alli`, from which the title comes. Both callers keep
// MAIN_CONTENT away from here.
void AlliancePanel::changeOtherContent(int content) {
    std::string title = GetLanByKey(rules::alli.at(content).title);
    switch (content) {
        case rules::SHOP_CONTENT:
            window.addContent<AllianceStorePanel>(title);
            break;
        case rules::TIME_HELP_CONTENT:
            window.addContent<AllianceHelpPanel>(title);
            break;
        case rules::RESC_TIME_CONTENT:
            window.addContent<AllianceResourceHelpPanel>(title);
            break;
        case rules::REINFORCE_CONTENT:
            window.addContent<AllianceReinforcePanel>(title);
            break;
        case rules::ALLI_WAR_CONTENT:
            window.addContent<AllianceWarPanel>(title);
            break;
        case rules::MEMBER_CONTENT:
            window.addContent<AllianceMemberPanel>(title, getAllianceId());
            break;
        case rules::SUMMARY_CONTENT:
            window.addContent<AllianceStatsPanel>(title, getAllianceId());
            break;
        case rules::MANAGEMENT_CONTENT:
            // This page gets the window as well, because it stacks further pages on it.
            window.addContent<AllianceManagementPanel>(title, window);
            break;
        case rules::LEAVE_CONTENT:
            window.addContent<LeaveAlliancePanel>(title);
            break;
    }
}
