/*
 * Wires the buttons for one member of the player's alliance and reports the outcome to whoever
 * opened the dialog. Most actions close this dialog first and then open the next step or send the
 * request, so their callbacks carry copies of what they need. A rank change runs through a second
 * dialog, which gets the member and the same `ranked` callback. For the leader, the button for
 * expelling starts an impeachment instead, which is judged on the device before a request is sent.
 */
#include "game/Alliance/AllianceMemberDialog.h"

#include "game/Alliance/AllianceRequest.h"
#include "game/Alliance/AllianceSendGift.h"
#include "game/Common/Portraits.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Profile/Profiles.h"
#include "proto/alliance.pb.h"
#include "rules/Alliance.h"

using engine::Button, engine::Label;

namespace {

void notice(std::string text) { commonDialog2(GetLanByKey("提示"), std::move(text)); }

// Tells the player itself when the answer is no, so callers just skip the action. A vice leader
// may decide about another vice leader, but nobody may decide about the leader.
bool mayDecideAbout(const msg::PlayerInfo& member) {
    bool may = UserAllianceData::isLeaderOrVice() && member.alliance_info().level() != rules::RANK_LEADER;
    if (!may) notice(GetLanByKey("权限不足,无法操作"));
    return may;
}

// The dialog that changes a member's rank. It stays open if the server refuses, unless the member has left the alliance.
class RankDialog : public Dialog {
 public:
    RankDialog(msg::PlayerInfo member, AllianceMemberDialog::Ranked ranked)
        : Dialog("AllianceMemberRankLayerDialog"), member(std::move(member)), ranked(std::move(ranked)) {}

 private:
    void setup() override {
        load("allianceMemberRank.lyt");
        // Shows the rank that the caller knew until the renewed one arrives.
        showRank();
        // Loads the current rank, which another officer may have changed.
        AllianceRequest::renewUserInfo(whileOpen([this](const msg::PlayerInfo& newest) {
                                           // A level that is missing from the rank table is
                                           // ignored, and the dialog goes on with the member it
                                           // has.
                                           if (!rules::allianceRankDetails.find(newest.alliance_info().level())) return;
                                           member = newest;
                                           showRank();
                                       }),
                                       member.player_id());
        // The loop ends at vice leader, so leadership cannot be given away here. The layout needs
        // a `rankBtn` for each number in this range.
        for (int rank = rules::RANK_RECRUIT; rank <= rules::RANK_VICE_LEADER; ++rank) {
            auto& button = node<Button>(fillText("rankBtn%d", rank));
            button.get<Label>("keyLabel").setText(getLvNameByLv(rank));
            button.onClick([this, rank] { choose(rank); });
        }
    }

    void refresh() override {
        // The player may lose their own rank while the dialog is open.
        if (!UserAllianceData::isLeaderOrVice()) close();
    }

    void showRank() {
        node<Label>("tipLabel")
            .setText(GetLanByKey("%s的等级为 %s", member.name(), getLvNameByLv(member.alliance_info().level())) + "\n" +
                     GetLanByKey("请选择新的等级"));
    }

    void choose(int rank) {
        if (rank == member.alliance_info().level()) {
            close();
            return notice(GetLanByKey("无效操作"));
        }
        // The two parts have different lifetimes. `ranked` is copied and reports the new rank even
        // if this dialog has closed by then, while closing makes sense only as long as it is open.
        auto done = atAnyTime([ranked = ranked, leave = whileOpen([this] { close(); })](int now) {
            ranked(now);
            leave();
        });
        // Reads `member` through `this`, and the confirmation may be answered after this dialog
        // has closed, hence the guard.
        auto send = whileOpen([this, rank, done] { AllianceRequest::adjustLevel(done, member, rank); });
        if (rank < rules::RANK_VICE_LEADER) send();
        else commonDialog(GetLanByKey("提示"), GetLanByKey("您确定提升%s成为副盟主么?", member.name()), send);
    }

    msg::PlayerInfo member;
    AllianceMemberDialog::Ranked ranked;
};

}  // namespace

void AllianceMemberDialog::setup() {
    load("allianceMemberManagement.lyt");
    showPortrait(node("portrait"), member.player_id(), member.icon_id());
    node<Label>("nameLabel").setText(member.name());
    node<Label>("rankLabel").setText(getLvNameByLv(member.alliance_info().level()));
    // Closes the dialog before the action, so that whatever the action opens does not lie above
    // it. The actions still read `member` after close(), which therefore must leave this object
    // alive until the tap is handled.
    auto closing = [this](const char* button, auto action) {
        node<Button>(button).onClick([this, action] {
            close();
            action();
        });
    };
    closing("giftBtn", [this] { AllianceSendGift::open(member); });
    closing("mailBtn", [this] { writeMailTo(member.name(), member.player_id()); });
    closing("rankBtn", [this] {
        if (mayDecideAbout(member)) UIViewLayer::open<RankDialog>(member, ranked);
    });
    closing("fireBtn", [this] {
        // The dialog is already closed when the answer comes, so the callback holds its own copy
        // of `ranked`. 0 reports that the member is gone.
        if (mayDecideAbout(member)) AllianceRequest::fireMember(atAnyTime([ranked = ranked] { ranked(0); }), member.player_id());
    });
    if (member.alliance_info().level() != rules::RANK_LEADER) return;
    node("fireBtn").get<Label>("keyLabel").setText(GetLanByKey("弹劾按钮"));
    // This handler does not close the dialog first, because impeach() decides that by the outcome.
    node<Button>("fireBtn").onClick([this] { impeach(); });
}

// `member` is the leader here, as setup() wires this button for that rank alone. The dialog stays
// open if the player joined too lately or an impeachment is running, and closes if the leader is
// too active. Otherwise it waits for the confirmation and the server's answer.
void AllianceMemberDialog::impeach() {
    auto send = whileOpen([this] { AllianceRequest::impeachAlliLeader(whileOpen([this] { close(); })); });
    switch (rules::judgeImpeachment({int64_t(System::getEpochTime()), UserAllianceData::getJoinAlliTime(),
                                     AllianceDataHelper::getAllianceData().impeach_time(), member.last_logout_time(),
                                     member.online()})) {
        case rules::Impeachment::joinedLately:
            return notice(GetLanByKey("加入联盟时间不满足弹劾条件"));
        case rules::Impeachment::running:
            return notice(GetLanByKey("盟主正在被弹劾"));
        case rules::Impeachment::leaderActive:
            close();
            return notice(GetLanByKey("不满足弹劾条件"));
        case rules::Impeachment::possible:
            commonDialog(
                GetLanByKey("提示"),
                GetLanByKey("弹劾后盟主如果4小时内登陆游戏,弹劾失败.未登录,则会选择联盟资历最高的并且在3天内登陆过的成员为盟主"),
                send);
    }
}
