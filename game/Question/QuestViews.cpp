/*
 * Builds the pieces that the quest pages share: titles, the bar of the running quest, reward rows,
 * and the dialog for a locked kind of quest. The functions keep no state of their own: they read
 * QuestHelper or work on what the page passes in. A page calls refuse when a kind is locked, and
 * the callback it hands over decides what follows, such as closing the page and calling
 * showWhatUnlocks.
 */
#include "game/Question/QuestViews.h"

#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Question/QuestHelper.h"

using engine::Label, engine::Node;

namespace QuestViews {

const char* titleOf(int kind) {
    if (kind == rules::DAILY_QUEST) return "每日任务";
    return kind == rules::ALLIANCE_QUEST ? "联盟任务" : "VIP任务";
}

void showProgress(Node& bar, int kind) {
    rules::TimeLeft left = QuestHelper::getLeftTime(kind);
    showTimeLeft(bar, double(left.seconds), left.share);
}

void addRewardLines(Node& column, const std::vector<QuestHelper::RewardLine>& lines) {
    for (bool odd = true; const auto& line : lines) {
        Node& row = *column.add(engine::Layout::load("questRewardLine.lyt", column.size()));
        // std::exchange returns the old value and flips it, so rows 1, 3 and 5 get the background
        // and rows 2 and 4 do not.
        row.get("rewardBgOdd").setVisible(std::exchange(odd, !odd));
        row.get<engine::Sprite>("rewardIcon").setPicture(line.uri);
        row.get<Label>("rewardLabel").setText(line.tip);
    }
}

void refuse(int kind, Wish wish, ExpiringCallback<> leave) {
    // Both arrays follow the order of Wish (start 0, claim 1, pay 2), because the wish is the
    // index below.
    constexpr const char* withoutAlliance[] = {"加入联盟后,才能开始任务", "加入联盟后,才能领取任务",
                                               "你当前没有联盟,请加入联盟后再次尝试!"};
    constexpr const char* withoutVip[] = {"激活VIP后,才能开始任务", "激活VIP后,才能领取任务", "VIP已经过期,请激活VIP后再次尝试!"};
    const auto& lacks = kind == rules::ALLIANCE_QUEST ? withoutAlliance : withoutVip;
    const char* title = wish == Wish::pay ? "提示" : titleOf(kind);
    // The condition turns false if the player gains the alliance or VIP while the dialog is open.
    commonDialog(GetLanByKey(title), GetLanByKey(lacks[int(wish)]),
                 Expiring([kind, leave] { return !QuestHelper::isUnlocked(kind) && leave.isValid(); }, leave));
}

void showWhatUnlocks(int kind) { hudEntry(kind == rules::ALLIANCE_QUEST ? "alliance" : "vipSprite").tap(); }

}  // namespace QuestViews
