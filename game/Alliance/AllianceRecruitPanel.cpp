/*
 * Sends a ready-made text, chosen from a list, to the world chat and then starts a waiting time.
 * `updateRecruit` gives the seconds left: `refresh` picks the visible nodes by it, and `post` asks
 * again before it sends.
 */
#include "game/Alliance/AllianceRecruitPanel.h"

#include "game/Alliance/AllianceWidgets.h"
#include "game/ChatRoom/ChatHelper.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/SetHelper.h"
#include "game/Core/System.h"
#include "game/Data/UserAllianceData.h"

namespace {
// Rows count from 0, the table's keys from 1: row 0 reads `recruit.at(1)`.
std::string textOf(int row) { return GetLanByKey(rules::recruit.at(row + 1).recruit, UserAllianceData::getUserAlliAbbr()); }
}

AllianceRecruitPanel::AllianceRecruitPanel() : CommonTopPanel("AllianceRecruitPanel", GetLanByKey("征募")) {}

void AllianceRecruitPanel::setup() {
    load("allianceRecruitPanel.lyt");
    auto& list = node<engine::TableView>("list");
    list.setRows(int(rules::recruit.size()),
                 [this](engine::Node& cell, int row) { showChoice(cell, row == choice, textOf(row)); });
    list.onTap([this, &list](int row) {
        choice = row;
        // Redraws the list, since the mark must also leave the old choice.
        list.reload();
    });
    node<engine::Button>("recruitBtn").onClick([this] { post(); });
}

void AllianceRecruitPanel::refresh() {
    int64_t left = UserAllianceData::updateRecruit();
    node("normalNode").setVisible(left > 0);
    node("activeNode").setVisible(left <= 0);
    node("glow").setVisible(left <= 0);
    node<engine::Label>("restTimeLabel").setText(CCTimeDate::secondToString(double(left)));
}

void AllianceRecruitPanel::post() {
    if (refuseIf(!UserAllianceData::isLeaderOrVice(), "只有盟主/副盟主才可以使用")) return;
    if (refuseIf(UserAllianceData::updateRecruit() > 0, "招募冷却中")) return;
    // If the chat does not take the message, the panel stays open and no waiting time starts.
    if (!ChatHelper::say(CHAT_ROOM_TYPE_WORLD, textOf(choice))) return;
    SetHelper::setRecruitTime(System::getEpochTime());
    close();
}
