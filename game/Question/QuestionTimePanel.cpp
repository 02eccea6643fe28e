/*
 * Runs the page for one kind of timed quests: the list, the bar of the running quest, the help and
 * the item that draws new quests. refresh copies the quests into `quests`; getCell builds their
 * cells, while showStatus and showFolding set the parts that change. Starting, claiming, speeding
 * up and renewing all pass mayGoOn, because the alliance or VIP can be lost while the page is
 * open. When the quests are renewed, reset empties the list before filling it again.
 */
#include "game/Question/QuestionTimePanel.h"

#include "engine/Constraints.h"
#include "engine/Layout.h"
#include "engine/TableView.h"
#include "game/CommonItem/SpeedUpPanel.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Dialog.h"
#include "proto/quest.pb.h"
#include "rules/Notices.h"

using engine::Button, engine::Label, engine::Node, engine::TableView, QuestViews::Wish;

namespace {

constexpr int FIRST_HELP = 81, HELPS_OF_A_KIND = 3;

// Each kind has three consecutive help texts: number 2 of the kind after DAILY_QUEST is row 81 + 1
// * 3 + 2 = 86. `number` must stay within 0 to 2, or it reaches into the next kind.
std::string helpText(int kind, int number) {
    return GetLanByKey(rules::helpPanelDesc.at(FIRST_HELP + (kind - rules::DAILY_QUEST) * HELPS_OF_A_KIND + number).helpDesc);
}

// Shows all three help texts of a kind; the page itself shows only number 0. The labels count from
// 1 and the texts from 0, hence the + 1 in the label's name.
class QuestHelpInfoPanel : public Dialog {
 public:
    explicit QuestHelpInfoPanel(int kind) : Dialog("QuestHelpInfoPanel"), repeatType(kind) {}

 private:
    void setup() override {
        load("helpPanel3.lyt");
        for (int number = 0; number < HELPS_OF_A_KIND; ++number)
            node<Label>("tipLabel" + std::to_string(number + 1)).setText(helpText(repeatType, number));
    }
    const int repeatType;
};

// At most one of the three buttons is visible, and none for a status not named here. DONE and AUTO
// share the claim button and differ only in its text.
void showStatus(Node& cell, TimeoutQuestStatus status) {
    cell.get("startBtn").setVisible(status == TIMEOUT_QUEST_STATUS_INIT);
    cell.get("disableBtn").setVisible(status == TIMEOUT_QUEST_STATUS_DOING);
    auto& claim = cell.get<Button>("chaimRewardBtn");
    claim.setVisible(status == TIMEOUT_QUEST_STATUS_DONE || status == TIMEOUT_QUEST_STATUS_AUTO);
    claim.setText(GetLanByKey(status == TIMEOUT_QUEST_STATUS_AUTO ? "自动完成" : "领取奖励"));
}

void showFolding(Node& cell, bool unfolded) {
    cell.get("rewardNode").setVisible(unfolded);
    cell.get("arrowSprite").setRotation(unfolded ? 90 : 0);
}

}  // namespace

QuestTimePanel::QuestTimePanel(int kind)
    : CommonTopPanel("QuestTimePanel", GetLanByKey(QuestViews::titleOf(kind))), repeatType(kind) {}

void QuestTimePanel::setup() {
    load("questRAVPanel.lyt");
    node<Label>("helpLabel").setText(helpText(repeatType, 0));
    node<Button>("helpInforBtn").onClick([this] { UIViewLayer::open<QuestHelpInfoPanel>(repeatType); });
    node<Button>("questRefreshBtn").onClick([this] { askToRefresh(); });
    node<Button>("accelerateBtn").onClick([this] {
        // The check runs at the tap and not in setup, so it sees whether the kind is unlocked at
        // that moment.
        if (mayGoOn(Wish::pay)) SpeedUpPanel::open(rules::questJobOf(repeatType));
    });
    auto& list = node<TableView>("questListScrollview");
    list.onTap([&list](int row) {
        // The folding is kept with the list's row and not in `quests`, which each refresh
        // rebuilds. Only the presence of a value counts: the first tap stores one and unfolds the
        // row, the second empties it and folds the row.
        std::any& unfolded = list.userData(row);
        unfolded = unfolded.has_value() ? std::any() : std::any(true);
        showFolding(*list.cell(row), unfolded.has_value());
    });
    fill(QuestHelper::timedRenewed, [this] { reset(); });
}

// Cells are matched by quest index, and getCell writes names and rewards only once. Without the
// clearing, a new quest under an old index would keep the cell of its predecessor.
void QuestTimePanel::reset() {
    node<TableView>("questListScrollview").clear();
    refresh();
}

void QuestTimePanel::refresh() {
    quests.clear();
    for (const auto* quest : QuestHelper::getRepeatQuestUnFinish(repeatType)) quests.push_back(*quest);
    auto& list = node<TableView>("questListScrollview");
    list.updateRows(
        TableView::keysOf(quests, &QuestHelper::Timed::repeat_quest_index), [this](int row) { return getCell(quests[row]); },
        [this, &list](Node& cell, int row) {
            // getCell sets neither the status nor the folding, so new cells depend on these two
            // calls as much as older ones do.
            showStatus(cell, QuestHelper::statusOf(quests[row]));
            showFolding(cell, list.userData(row).has_value());
        });

    node("noQuestNode").setVisible(quests.empty());
    for (auto name : {"questResetTimeLabel", "leftTime"})
        node<Label>(name).setText(CCTimeDate::secondToString(QuestHelper::getBatchUpdateLeftTime()));
    showRunning(QuestHelper::getRepeatQuestDoing(repeatType));
}

// Shows the progress bar while a quest runs. Otherwise, the list takes its space.
void QuestTimePanel::showRunning(bool running) {
    Node &bar = node("timeBg"), &list = node("questListScrollview");
    QuestViews::showProgress(bar, repeatType);
    // The list has to move only when the bar appears or disappears.
    if (bar.visible() == running) return;
    bar.setVisible(running);
    engine::Constraints constraints = *list.constraints();
    // The new top is derived from the bar and not from the list's old top, so repeated switches do
    // not add up. With the bar at 100 and 40 high, the list starts at 140 while a quest runs and
    // at 100 otherwise.
    constraints.top = bar.constraints()->top + (running ? bar.size().h : 0);
    list.setConstraints(constraints);
}

engine::Ref<Node> QuestTimePanel::getCell(const QuestHelper::Timed& quest) {
    auto cell = engine::Layout::load("questRAVPanelUnit.lyt");
    // A quality without a row in timeQuest is treated as 1, so the lookup below does not throw.
    // Row 1 must therefore exist.
    int quality = rules::timeQuest.find(quest.quality()) ? quest.quality() : 1;
    cell->get<Label>("questName").setText(GetLanByKey(rules::timeQuest.at(quality).name));
    cell->get<engine::Sprite>("questPropertyIcon").setPicture(fillText("questIcon_pro_%d.png", quality));
    cell->get<Label>("runTimeLabel").setText(CCTimeDate::secondToString(double(quest.continue_time())));
    // The buttons hold copies of the quest, because refresh clears `quests` while the cells may
    // live on.
    cell->get<Button>("startBtn").onClick([this, quest] { start(quest); });
    cell->get<Button>("chaimRewardBtn").onClick([this, quest] { claim(quest); });
    cell->get<Button>("disableBtn").setEnabled(false);
    QuestViews::addRewardLines(cell->get("rewardNode"), QuestHelper::getRepeatQuestReward(quest));
    return cell;
}

// Returns whether the action may proceed. On false the dialog has already been requested, so the
// caller just stops; confirming it closes this page.
bool QuestTimePanel::mayGoOn(Wish wish) {
    if (QuestHelper::isUnlocked(repeatType)) return true;
    QuestViews::refuse(repeatType, wish, whileOpen([this] { close(); }));
    return false;
}

void QuestTimePanel::start(const QuestHelper::Timed& quest) {
    // Only one quest of a kind runs at a time. This test comes before mayGoOn, so with a quest
    // running the player gets this message even if the kind is locked.
    if (QuestHelper::getRepeatQuestDoing(repeatType))
        return commonDialog2(GetLanByKey("提示"),
                             GetLanByKey("已经开启一个%s任务,不能同时开启两个", TaskData::getRepeatTaskName(repeatType)));
    if (mayGoOn(Wish::start)) QuestHelper::startRepeatRequest(quest);
}

void QuestTimePanel::claim(const QuestHelper::Timed& quest) {
    if (mayGoOn(Wish::claim)) QuestHelper::finishRepeatRequest(quest);
}

void QuestTimePanel::askToRefresh() {
    constexpr const char* titles[] = {"每日任务重置", "联盟任务重置", "VIP任务重置"};
    // Captures the kind rather than the page, so the test can be repeated later without touching
    // the page.
    auto canRenew = [kind = repeatType] { return QuestHelper::isUnlocked(kind) && QuestHelper::canRenew(kind); };
    // The || stops at the first refusal, so a locked kind does not also bring up the message about
    // nothing to refresh.
    if (!mayGoOn(Wish::pay) || refuseIf(!canRenew(), "这些任务都在进行中或等待领取,没有可刷新的任务")) return;
    // Remembers the refresh time as it is when the item dialog opens. If the quests are drawn anew
    // meanwhile, the times differ and isDue becomes false, which ties the item to the set of
    // quests the player saw.
    auto isDue = [canRenew, drawnAt = TaskData::getRepeatTaskRefreshTime()] {
        return canRenew() && drawnAt == TaskData::getRepeatTaskRefreshTime();
    };
    UseItemTipPanel::open(
        rules::refreshItemOf(repeatType), GetLanByKey(titles[repeatType - rules::DAILY_QUEST]),
        whileOpen(isDue, [this](const ItemCost& item) { QuestHelper::refreshRepeatRequest(repeatType, item); }));
}
