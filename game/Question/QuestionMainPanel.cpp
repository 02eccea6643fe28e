/*
 * Shows a row for the growth quests and one for each timed kind, and registers the HUD entry that
 * opens the page. The cells come with the layout, and refresh only writes the current numbers from
 * QuestHelper into them. Row numbers therefore carry meaning: 0 is growth, and the others are the
 * kind itself. A tap opens the growth page or goes through openTimed, which either opens the page
 * of that kind or explains what is lacking.
 */
#include "game/Question/QuestionMainPanel.h"

#include "engine/TableView.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/GameLayer/HudEntries.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Question/QuestHelper.h"
#include "game/Question/QuestViews.h"
#include "game/Question/QuestionGrowPanel.h"
#include "game/Question/QuestionTimePanel.h"
#include "rules/Notices.h"

using engine::Label, engine::Node, engine::TableView;

namespace {

constexpr int GROWTH_ROW = 0;  // the numbers of the other rows are those of rules::TimedQuestKind
constexpr int ABOUT_QUESTS = 103;

// Adds up the quests that have not begun over all timed kinds. It does not ask isUnlocked itself.
int startable() {
    int count = 0;
    for (int kind : rules::timedQuestKinds) count += QuestHelper::getRepeatQuestInit(kind);
    return count;
}

// This object is built at program start, before a page exists, so it takes functions to be called
// later instead of values.
const HudEntry::Registration entry{
    {.name = "quests",
     .open = [] { UIViewLayer::open<QuestionMainPanel>(); },
     .count = startable,
     .marked = [] { return QuestHelper::getToFinishNumForRepeat() > 0 || QuestHelper::getIsExsitToFinishForGrow(); }}};

}  // namespace

QuestionMainPanel::QuestionMainPanel() : CommonTopPanel("QuestionMainPanel", GetLanByKey("任务")) {}

void QuestionMainPanel::setup() {
    load("questMainPanel.lyt");
    node<Label>("questDescLabel").setText(GetLanByKey(rules::helpPanelDesc.at(ABOUT_QUESTS).helpDesc));
    auto& list = node<TableView>("questScrollView");
    list.cell(GROWTH_ROW)->get<Label>("titleLabel").setText(GetLanByKey("成长任务"));
    // During the guide the list is locked and only the growth row reacts to taps.
    list.setLocked(GuideController::isGuide());
    list.onTap([this](int row) {
        if (row == GROWTH_ROW) UIViewLayer::open<QuestionGrowPanel>();
        else if (!GuideController::isGuide()) openTimed(row);
    });
    GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
}

void QuestionMainPanel::refresh() {
    // The opening bracket is part of the text key; the count and ")" are appended, so 3 daily
    // quests read "每日任务(3)". The index is the distance from DAILY_QUEST, so the kinds must be
    // consecutive and in this order.
    constexpr const char* titles[] = {"每日任务(", "联盟任务(", "VIP任务("};
    auto& list = node<TableView>("questScrollView");
    list.cell(GROWTH_ROW)->get("finishIcon").setVisible(QuestHelper::getIsExsitToFinishForGrow());
    for (int kind : rules::timedQuestKinds) {
        Node& cell = *list.cell(kind);
        cell.get<Label>("titleLabel")
            .setText(GetLanByKey(titles[kind - rules::DAILY_QUEST]) + std::to_string(QuestHelper::getRepeatQuestInit(kind)) +
                     ")");
        cell.get("finishIcon").setVisible(QuestHelper::getRepeatQuestDone(kind) > 0);
        cell.get<Label>("resetLabel").setText(CCTimeDate::secondToString(QuestHelper::getBatchUpdateLeftTime()));
        cell.get("progressBg").setVisible(QuestHelper::getRepeatQuestDoing(kind));
        QuestViews::showProgress(cell.get("progressBg"), kind);
    }
}

void QuestionMainPanel::openTimed(int kind) {
    if (QuestHelper::isUnlocked(kind)) return void(UIViewLayer::open<QuestTimePanel>(kind));
    // A locked kind can still hold finished quests. With at least one, the dialog speaks of
    // claiming, otherwise of starting.
    auto wish = QuestHelper::getRepeatQuestDone(kind) ? QuestViews::Wish::claim : QuestViews::Wish::start;
    // Unlike the page of a timed kind, which only closes on confirmation, this one also leads on
    // to the HUD entry for what is missing.
    QuestViews::refuse(kind, wish, whileOpen([this, kind] {
                           close();
                           QuestViews::showWhatUnlocks(kind);
                       }));
}
