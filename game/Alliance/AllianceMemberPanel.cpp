/*
 * Fetches the members of one alliance, keeps them in `members` and shows them as a list ordered by
 * rank. A row's button opens the member dialog in the player's own alliance and a mail elsewhere.
 * The dialog reports a new rank back, which is written into `members` before the list is built
 * again, without another request.
 */
#include "game/Alliance/AllianceMemberPanel.h"

#include "game/Alliance/AllianceMemberDialog.h"
#include "game/Alliance/RankedList.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Profile/Profiles.h"

using engine::Label;

namespace {

// Returns when a member was last online, which only the leader and the vice leaders may see.
std::string lastSeen(const msg::PlayerInfo& member, bool isOwn) {
    // Rank counts only within the player's own alliance, so an officer who looks at another one
    // gets this text too.
    if (!isOwn || !UserAllianceData::isLeaderOrVice()) return GetLanByKey("权限不足");
    if (member.online()) return GetLanByKey("在线");
    return CCTimeDate::getOffLineTime(double(member.last_logout_time()));
}

}  // namespace

engine::Button& showMemberRow(engine::Node& cell, const msg::PlayerInfo& member, bool isOwn) {
    showPortrait(cell.get("portrait"), member.player_id(), member.icon_id());
    cell.get<Label>("nameLabel").setText(member.name());
    cell.get<Label>("powerLabel").setText(numberAddThousandSeparator(double(member.power())));
    cell.get<Label>("lastLoginLabel").setText(lastSeen(member, isOwn));
    auto& button = cell.get<engine::Button>("functionBtn");
    // Set in both directions, so that a cell filled again for someone else does not keep the old
    // state.
    button.setVisible(member.player_id() != UserData::getUserId());
    return button;
}

void AllianceMemberPanel::setup() {
    load("listPage.lyt");
    // Replaces the whole list, including ranks that setRank() has changed.
    auto take = [this](const std::vector<msg::PlayerInfo>& answer) {
        members = answer;
        showAll();
    };
    followMembers(pushes, node<engine::TableView>("list"), allianceId, whileOpen(take));
}

void AllianceMemberPanel::showAll() {
    listByRank(node<engine::TableView>("list"), members, "allianceMemberListUnit1.lyt",
               [this](engine::Node& cell, const msg::PlayerInfo& member) { show(cell, member); });
}

void AllianceMemberPanel::show(engine::Node& cell, const msg::PlayerInfo& member) {
    bool isOwn = AllianceDataHelper::joinedInSameAlliance(allianceId);
    auto& button = showMemberRow(cell, member, isOwn);
    button.setText(isOwn ? GetLanByKey("管理") : GetLanByKey("邮件"));
    // Captures the same `isOwn` that chose the button's text, so text and action agree. The member
    // is copied, because `members` may be replaced while the row stands.
    button.onClick([this, member, isOwn] {
        if (!isOwn) return writeMailTo(member.name(), member.player_id());
        UIViewLayer::open<AllianceMemberDialog>(member,
                                                whileOpen([this, id = member.player_id()](int rank) { setRank(id, rank); }));
    });
}

// Updates a member's rank in the list; 0 removes the member.
void AllianceMemberPanel::setRank(int64_t memberId, int rank) {
    // For 0 the entry is not erased from `members`. It stays with level 0, and listByRank()
    // receives it like that.
    for (auto& member : members)
        if (member.player_id() == memberId) member.mutable_alliance_info()->set_level(rank);
    showAll();
}
