/*
 * Asks the server for a player, builds the page from the answer, and then asks for the statistics
 * separately, so that either request can be retried without the other. The answer stays in
 * `player`, from which refresh fills in figures, alliance and buttons again. A renewal replaces
 * `player` without building the page anew. The title decides which layout is loaded, so a change
 * of title is what makes refresh rebuild the page.
 */
#include "game/Profile/PlayerProfilePanel.h"

#include "engine/ScrollingText.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceSendGift.h"
#include "game/BuffScreens/BuffSummary.h"
#include "game/Commader/CommaderCheckPanel.h"
#include "game/Commader/CommaderMainPanel.h"
#include "game/Common/Badge.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/Portraits.h"
#include "game/Common/StatLines.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Message/MessageBoards.h"
#include "game/Profile/ProfileHelper.h"
#include "game/Profile/Profiles.h"
#include "proto/user.pb.h"
#include "rules/Alliance.h"
#include "rules/Constants.h"
#include "rules/Notices.h"
#include "rules/Titles.h"

using engine::Button, engine::Label, engine::Sprite, engine::TableView;

namespace {

class ProfileHelpInfoPanel : public Dialog {
 public:
    ProfileHelpInfoPanel() : Dialog("ProfileHelpInfoPanel") {}

 private:
    void setup() override {
        constexpr std::pair<int, int> sections[] = {{7, 18},  {20, 25}, {26, 30},
                                                    {32, 36}, {40, 42}, {45, 54}};  // rows of `helpPanelDesc`
        load("profileHelpPanel.lyt");
        node<TableView>("list").setRows(int(std::size(sections)), [=](engine::Node& cell, int row) {
            auto [first, last] = sections[row];
            // The heading is taken from the last row of the section, the paragraphs from all its
            // rows, both ends included: {7, 18} shows the panelName of row 18 above the texts of
            // rows 7 to 18.
            cell.get<Label>("sectionLabel").setText(GetLanByKey(rules::helpPanelDesc.at(last).panelName));
            for (int id = first; id <= last; ++id) {
                auto line = engine::Layout::load("articleParagraph.lyt", {cell.size().w, 0});
                line->get<Label>("textLabel").setText(GetLanByKey(rules::helpPanelDesc.at(id).helpDesc));
                cell.get("lines").add(line);
            }
        });
    }
};

}  // namespace

PlayerProfilePanel::PlayerProfilePanel(int64_t userId)
    : CommonTopPanel("PlayerProfilePanel", GetLanByKey("个人简介")), userId(userId) {}

bool PlayerProfilePanel::isOwn() const { return userId == UserData::getUserId(); }

void PlayerProfilePanel::setup() {
    ask();
    AllianceRequest::whenStale(pushes, [this] { renew(); });  // the player may have left the alliance, or it was dissolved
}

void PlayerProfilePanel::ask() {
    // Noted before the request is sent, so that a change of power while the answer is on its way
    // still counts as a change in refresh.
    ownPower = UserData::getPower();
    auto show = [this](const msg::PlayerInfo& answer) {
        player = answer;
        if (player.player_id()) userId = player.player_id();  // a player who has moved to another kingdom has a new id
        // The local copy has to follow the server's text, because refresh compares the line with
        // the local copy and would put an older text back.
        if (isOwn()) UserData::edit().set_announcement(player.announcement());
        build();
        // Comes after build, which loads the layout with the table for the statistics, and after
        // the id was updated, so that the statistics belong to the new id.
        askForStats();
    };
    AllianceRequest::queryUserInfo(whileOpen(show), userId, ListPlaceholder::orRetry(node("content"), [this] { ask(); }));
}

void PlayerProfilePanel::askForStats() {
    ProfileHelper::QueryUserStatus(whileOpen([this](std::vector<ProfileStat> stats) { showList(std::move(stats)); }), userId,
                                   ListPlaceholder::orRetry(node("list"), [this] { askForStats(); }));
}

void PlayerProfilePanel::renew() {
    // Only `player` changes here. The next refresh shows the new figures, name and alliance, while
    // the portrait and another player's announcement stay as they are until the next build.
    AllianceRequest::renewUserInfo(whileOpen([this](const msg::PlayerInfo& newest) { player = newest; }), userId);
}

int PlayerProfilePanel::titleNow() const { return KingDomHelper::getTitleIdByPlayerId(UserData::getUserPosition().d(), userId); }

// Fills the page. Its layout depends on whether the player has a title.
void PlayerProfilePanel::build() {
    // build runs again when the title changes, so whatever `content` holds from before has to go
    // first.
    node("content").removeChildren();
    showTitle();
    showHeader();
    setupButtons();
}

void PlayerProfilePanel::showTitle() {
    // Runs first in build, since the other steps look up their nodes in the layout loaded here.
    // The id is kept for refresh, which compares it with the current one.
    titleId = titleNow();
    const auto* title = rules::playerTitle.find(titleId);
    load(title ? "profileOfPlayerTitleUnit.lyt" : "profileOfPlayer.lyt");
    if (!title) return;
    node<Sprite>("titleSprite").setPicture(title->titleIcon);
    node<Label>(title->ifGood ? "goodTitleLabel" : "badTitleLabel").setText(GetLanByKey(title->titleName));
    node<Label>("titleDesc").setText(GetLanByKey(title->titleDesc));
}

void PlayerProfilePanel::showHeader() {
    showPortrait(node("playerAvatarIconSprite"), userId, player.icon_id());
    auto& line = node<engine::ScrollingText>("playerBroadcastInputSprite");
    line.setPlaceholder(GetLanByKey("暂无个人广播内容"));
    line.setText(player.announcement());
    if (isOwn()) line.allowEditing(constant(rules::Constant::broadcastAmount), ProfileHelper::changeUserAnnouncement);
}

void PlayerProfilePanel::showFigures() {
    showStatValue(node<Label>("powerLabel"), numberAddThousandSeparator(double(player.power())));
    showStatValue(node<Label>("loyaltyLabel"), numberAddThousandSeparator(double(player.loyalty())));
    showStatValue(node<Label>("killLabel"), numberAddThousandSeparator(double(player.kill())));
}

void PlayerProfilePanel::showAlliance() {
    // One's own alliance is taken from the local data at each refresh. As this writes into
    // `player`, refresh has to call it before it reads the alliance id for the buttons.
    if (isOwn()) *player.mutable_alliance_info() = UserAllianceData::getData();
    const auto& alliance = player.alliance_info();
    // An id of 0 means that the player has no alliance. A level without an entry in the rank table
    // hides the badge too, so a picture name such as commonIcon_rank_3.png is built for known
    // ranks only.
    bool hasRank = alliance.id() && rules::allianceRankDetails.find(alliance.level());
    node("alliance").setVisible(hasRank);
    if (hasRank) node<Sprite>("alliance").setPicture(fillText("commonIcon_rank_%d.png", alliance.level()));
    node<Label>("playerNameLabel").setText((alliance.id() ? getAbbr(alliance.abbr()) : "") + player.name());
}

// The handlers capture the panel and read `player` and the id at the moment of the tap. So they
// use renewed data without being set again.
void PlayerProfilePanel::setupButtons() {
    node("bufferBtn").setVisible(isOwn());
    node("mailBtn").setVisible(!isOwn());
    node<Button>("bufferBtn").onClick([] { UIViewLayer::open<ProfileBuffPanel>(); });
    node<Button>("mailBtn").onClick([this] { writeMailTo(player.name(), userId); });
    node<Button>("commentsBtn").onClick([this] { openPersonalBoard(userId); });
    node<Button>("commanderBtn").onClick([this] {
        if (isOwn()) UIViewLayer::open<CommaderMainPanel>();
        else UIViewLayer::open<CommaderCheckPanel>(userId);
    });
    node<Button>("giftBtn").onClick([this] { AllianceSendGift::open(player); });
    node<Button>("allianceBtn").onClick([this] { openAllianceProfile(player.alliance_info().id()); });
}

// Taken by value because refresh passes the member `stats` itself; the copy is then moved back
// into the member. The table gets a copy of its own, and the member stays here for refreshStats.
void PlayerProfilePanel::showList(std::vector<ProfileStat> known) {
    auto& list = node<TableView>("list");
    stats = std::move(known);
    showStats(list, stats);
    auto help = engine::Layout::load("commonPanelMoreInfor.lyt", {list.size().w, 0});
    auto& button = help->get<Button>("upgradeCenterBtn");
    button.setText(GetLanByKey("帮助信息"));
    button.onClick([] { UIViewLayer::open<ProfileHelpInfoPanel>(); });
    // The help line goes after the last statistic, so the row numbers in `stats` still match the
    // cells that refreshStats looks up.
    list.append(help);
}

void PlayerProfilePanel::refresh() {
    // A rebuild would throw away an announcement that the player is just typing. In that case
    // titleId keeps its old value, so a later refresh notices the difference again and rebuilds
    // then.
    if (titleId != titleNow() && !node<engine::ScrollingText>("playerBroadcastInputSprite").isEdited()) {
        build();
        // The rebuilt page has an empty table, which the known statistics fill without a new
        // request. If none have arrived yet, there is nothing to put back.
        if (!stats.empty()) showList(stats);
    }
    showBadge(node("commentsBtn").get("badge"), isOwn() ? UserData::getUnReadMessageNum() : 0);
    // Stores the current power and compares the previous one with it. With 500 before and 620 now,
    // the player's own page asks for newer data; the next refresh compares 620 with 620 and does
    // nothing. On another player's page the value is stored as well, but no request follows.
    if (std::exchange(ownPower, UserData::getPower()) != UserData::getPower() && isOwn()) renew();
    showFigures();
    showAlliance();
    int64_t allianceId = player.alliance_info().id();
    bool isAlly = AllianceDataHelper::joinedInSameAlliance(allianceId);
    // At most one of these two buttons shows: the gift for a member of the same alliance, the
    // alliance's page for a member of another one. One's own profile has neither.
    node("giftBtn").setVisible(!isOwn() && isAlly);
    node("allianceBtn").setVisible(!isOwn() && allianceId && !isAlly);
    refreshStats(node<TableView>("list"), stats);
    auto& line = node<engine::ScrollingText>("playerBroadcastInputSprite");
    if (isOwn() && line.text() != UserData::info().announcement()) line.setText(UserData::info().announcement());
}
