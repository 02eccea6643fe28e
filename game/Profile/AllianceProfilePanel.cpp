/*
 * Loads an alliance's profile from the server and offers the one action that suits the player.
 * setup sends the query, and the layout is loaded in `show`, once the answer is there. setupAction
 * then connects the buttons, while refresh decides which of them are visible and what they say,
 * using isOpenToAll and the state of the player's application. If the server reports that the
 * alliance no longer exists, the frame is closed.
 */
#include "game/Profile/AllianceProfilePanel.h"

#include "engine/ScrollingText.h"
#include "game/Alliance/AllianceMemberPanel.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceStatsPanel.h"
#include "game/Alliance/AllianceWidgets.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/Common/Badge.h"
#include "game/Common/FramedPage.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Mail/MailHelper.h"
#include "game/Mail/MailWritePanel.h"
#include "game/Message/MessageBoards.h"
#include "game/Profile/Profiles.h"
#include "proto/alliance.pb.h"
#include "rules/Results.h"

using engine::Button, engine::Label;

// Reacts to this one result and ignores the others, so that it can be passed to any request as an
// error handler.
static void leaveIfDissolved(int result) {
    if (result == rules::noSuchAlliance) CCPanelManager::popByName("AllianceProfileFrame");
}

void AllianceProfilePanel::setup() {
    ask();
    AllianceRequest::whenStale(pushes, [this] {
        // Takes just the flag from the renewed data. The texts from `show` stay as they are, and
        // refresh uses the flag for the caption of the button.
        auto take = whileOpen([this](const msg::AllianceInfo& alliance) { isOpenToAll = alliance.open(); });
        AllianceRequest::renewAlliInfo(take, allianceId);  // the alliance may have rejected the player's application
    });
}

// Is called again by its own retry. On failure the placeholder handles the result first; the frame
// is then closed if a retry would be pointless because the alliance is gone.
void AllianceProfilePanel::ask() {
    auto failed = whileOpen([retry = ListPlaceholder::orRetry(layer(), [this] { ask(); })](int result) {
        retry(result);
        leaveIfDissolved(result);
    });
    AllianceRequest::QueryAlliInfo(whileOpen([this](const msg::AllianceInfo& alliance) { show(alliance); }), allianceId, failed);
}

void AllianceProfilePanel::show(const msg::AllianceInfo& alliance) {
    load("profileOfAlliance.lyt");
    showAllianceHead(node("head"), alliance);
    node<Label>("allianceLanguageName").setText(allianceLanguage(alliance.language()));
    node<Label>("alliancegiftLabel").setText(GetLanByKey("礼物等级") + std::to_string(alliance.gift_level()));
    // An alliance without a description gets a standard sentence, so the field is not blank.
    node<Label>("allianceDescLabel")
        .setText(alliance.description().empty() ? GetLanByKey("该联盟还没有填写说明") : alliance.description());
    auto& line = node<engine::ScrollingText>("allianceBroadcastInputSprite");
    line.setPlaceholder(GetLanByKey("联盟暂无公告"));
    line.setText(alliance.announcement());

    node<Button>("allianceMemberBtn").onClick([this] {
        FramedPage::open<AllianceMemberPanel>("AllianceProfileBtnPanel", GetLanByKey("联盟成员"), allianceId);
    });
    node<Button>("allianceStatusBtn").onClick([this] {
        FramedPage::open<AllianceStatsPanel>("AllianceProfileBtnPanel", GetLanByKey("联盟数据"), allianceId);
    });
    node<Button>("allianceCommentsBtn").onClick([this] { openAllianceBoard(allianceId); });
    setupAction(alliance);
}

void AllianceProfilePanel::setupAction(const msg::AllianceInfo& alliance) {
    isOpenToAll = alliance.open();
    // Name and id are copied, because the message belongs to the response and the button is
    // pressed later.
    node<Button>("mailBtn").onClick([this, name = alliance.leader_name(), id = alliance.leader_id()] {
        if (MailHelper::isEffectiveReciver(allianceId)) MailWritePanel::toPlayer(name, id);
    });
    // If the application has to wait for an answer, the page stays and refresh shows it as sent.
    // Otherwise there is nothing left to do here, and the page is left.
    auto answered = whileOpen([this](bool waits) {
        if (!waits) CCPanelManager::leave(*this);
    });
    // The alliance may have been dissolved after the profile was loaded, so a refused application
    // is checked for that as well.
    auto refused = whileOpen(leaveIfDissolved);
    node<Button>("allianceApplicationBtn").onClick([this, answered, refused] {
        if (JoinAlliHelper::isEffectiveServer(allianceId)) JoinAlliHelper::ApplyAlliance(answered, allianceId, false, refused);
    });
}

// Members of any alliance see the mail button, players without one the application button, so
// never both. A pending application disables the button and takes precedence in the caption, even
// if the alliance is open to all.
void AllianceProfilePanel::refresh() {
    bool member = AllianceDataHelper::haveJoinedAlliance(), waits = JoinAlliHelper::hasApplied(allianceId);
    node("mailBtn").setVisible(member);
    auto& apply = node<Button>("allianceApplicationBtn");
    apply.setVisible(!member);
    apply.setEnabled(!waits);
    const char* caption = isOpenToAll ? "加入" : "申请";
    apply.get<Label>("keyLabel").setText(GetLanByKey(waits ? "已申请" : caption));
    bool isOwn = AllianceDataHelper::joinedInSameAlliance(allianceId);
    // Unread comments are counted for the player's own alliance only; for others the badge gets 0.
    showBadge(node("allianceCommentsBtn").get("badge"), isOwn ? NotifyModifyNum::getCommentNum() : 0);
}
