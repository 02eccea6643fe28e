/*
 * Fills the dialog from the king's data in KingDomHelper. Opening it binds the buttons once and
 * requests the king's newest profile, which is stored back in KingDomHelper. Each refresh then
 * derives the buttons, announcement, holder and clock from the current state. A king's player id
 * of 0 means that the headquarters is free.
 */
#include "game/KingDom/KingDomTip.h"

#include "engine/EditBox.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Help/HelpDetailPanel.h"
#include "game/KingDom/KingDomCards.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/KingDom/KingDomMarches.h"
#include "game/KingDom/KingDomPanel.h"
#include "proto/kingdom.pb.h"
#include "rules/Kingdoms.h"

using engine::Label;
using namespace KingDomHelper;

namespace {

// Without data for the area this gives the empty message, so callers read an id of 0 and empty
// texts and need no null check.
const msg::WonderInfo& wonderOf(int area) {
    return getChiefInfo(area) ? *getChiefInfo(area) : msg::WonderInfo::default_instance();
}

}  // namespace

void KingDomTip::setup() {
    load("headquarterTip.lyt");
    node<Label>("warZoneLabel").setText(GetLanByKey("国家:") + rules::nationConfig.at(place.d).nationNameEn);
    node<engine::EditBox>("announcementBox").onPublish(requestAnnouncement);
    offerActions();
    // The answer may come after the dialog has closed, so the callback copies the area and does
    // not touch the dialog.
    if (int64_t holder = wonderOf(place.d).king_info().player_id())
        AllianceRequest::renewUserInfo(
            atAnyTime([area = place.d](const msg::PlayerInfo& newest) { updateChiefInfo(area, newest); }), holder);
}

// Binds all buttons, whoever holds the headquarters; showActions later decides which are visible.
// The handlers test the king at the tap, because he can change while the dialog is open.
void KingDomTip::offerActions() {
    offer("helpInforBtn", [] { HelpDetailPanel::open(HELP_DETAIL::KINGDOM_RIGHT); });
    offer("scoutBtn", [this] { KingDomMarches::scout(place); });
    offer("setRallyBtn", [this] { KingDomMarches::rally(place); });
    offer("attackBtn", [this] { KingDomMarches::attack(place); });
    offer("reinforceBtn", [this] { KingDomMarches::reinforce(place); });
    offer("enterHeadQuarterBtn", [this] {
        if (!refuseIf(!wonderOf(place.d).king_info().player_id(), "司令部处于空闲状态,暂无国家任命"))
            UIViewLayer::open<KingDomPanel>(place);
    });
    auto manage = [this] {
        if (!refuseIf(!isYourselfKing(place.d), "您不是国王,不能管理国家")) UIViewLayer::open<KingDomManagerPanel>(place);
    };
    // Being king does not affect whether the button is enabled: other players can tap it and are
    // told why they are refused.
    offer("manageBtn", manage).setEnabled(isEffectiveServer(place.d));
}

// Held by others: scout, rally and attack. Held by the player's alliance: reinforce. Free and not
// ours: attack alone.
void KingDomTip::showActions(bool held) {
    bool ours = isYourAllianceKing(place.d), theirs = held && !ours;
    node("freeNode").setVisible(!held);
    node("kingNode").setVisible(held);
    node("scoutBtn").setVisible(theirs);
    node("setRallyBtn").setVisible(theirs);
    node("attackBtn").setVisible(!ours);
    node("reinforceBtn").setVisible(ours);
    node("pagesNode").setVisible(held);
}

// The king sees the edit box and everyone else the plain text, never both. The words for an empty
// announcement go only into the label; the box gets the real text, so they cannot be taken for the
// king's own.
void KingDomTip::showAnnouncement() {
    const std::string& text = wonderOf(place.d).announcement();
    auto& box = node<engine::EditBox>("announcementBox");
    box.setVisible(isYourselfKing(place.d));
    node("announcement").setVisible(!box.visible());
    node<Label>("hqInfoLabel").setText(text.empty() ? GetLanByKey("暂无内容") : text);
    showPublished(box, text);
}

void KingDomTip::refresh() {
    const msg::PlayerInfo& info = wonderOf(place.d).king_info();
    // Any id other than 0 counts as held.
    showActions(info.player_id());
    showAnnouncement();
    node<Label>("commanderNameLabel").setText(info.player_id() ? GetLanByKey("总统:") + info.name() : GetLanByKey("总统:暂无"));
    node<Label>("commanderAllianceLabel")
        .setText(info.player_id() ? GetLanByKey("联盟:") + info.alliance_name() : GetLanByKey("联盟:无"));
    showPortrait(node("portrait"), info.player_id(), info.icon_id());

    Phase phase = getLeftTime(place.d);
    // The bar is the complement of the share: .25 fills three quarters.
    node<engine::ProgressBar>("progressBar").setValue(float(1 - phase.share));
    // The idle text has no time after it. Every state other than IDLE and WAR is labelled as a
    // truce.
    std::string time = GetLanByKey("空闲");
    if (phase.state != KingDomState::IDLE)
        time =
            GetLanByKey(phase.state == KingDomState::WAR ? "战斗时间 " : "休战时间 ") + CCTimeDate::secondToString(phase.seconds);
    node<Label>("timeLabel").setText(time);
}
