/*
 * Lists the growth quests by section, below a card with the recommended one. refresh rebuilds
 * `rows` from QuestHelper, and both makeCell and the tap handler find their entry there by row
 * number. Claims from the card, from a row and from the detail page all end in finishRequest,
 * which passes them to QuestHelper together with a callback that removes the detail page.
 */
#include "game/Question/QuestionGrowPanel.h"

#include "engine/Layout.h"
#include "engine/TableView.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Question/QuestHelper.h"
#include "game/Question/QuestViews.h"
#include "game/Question/TaskGrowDetailPanel.h"

using engine::Button, engine::Label, engine::Node, engine::Sprite, engine::TableView;

namespace {

// Both markers are 0, so no section in questType and no quest may use the number 0 itself.
constexpr int CLAIMABLE = 0, TITLE = 0;

void describe(Node& cell, const rules::GrowthQuest& quest) {
    cell.get<Sprite>("questIcon").setPicture(quest.questIcon);
    cell.get<Label>("questNameLabel").setText(GetLanByKey(quest.questName));
    cell.get<Label>("questDescLabel").setText(GetLanByKey(quest.questTarDesc));
}

}  // namespace

QuestionGrowPanel::QuestionGrowPanel() : CommonTopPanel("QuestionGrowPanel", GetLanByKey("成长任务")) {}

void QuestionGrowPanel::setup() {
    load("questGrowPanel.lyt");
    node<Button>("questionBg").onClick([this] {
        // The quest is looked up again at the tap and may be null. During the guide the card opens
        // nothing.
        if (const auto* quest = QuestHelper::getRecommendQuestItem(); quest && !GuideController::isGuide())
            openDetail(quest->questID);
    });
    auto& list = node<TableView>("questList");
    // The handlers index `rows` when they run, so `rows` and the table's rows have to change
    // together, as they do in refresh.
    list.setRows(0, [this](int row) { return makeCell(rows[row]); });
    list.onTap([this](int row) {
        if (rows[row].questId != TITLE) openDetail(rows[row].questId);
    });
    GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
}

void QuestionGrowPanel::refresh() {
    rows.clear();
    // An empty section gets no title. Claimable quests 7 and 9 give the rows {0, 0}, {0, 7}, {0,
    // 9}.
    auto want = [this](int section, const QuestHelper::Quests& quests) {
        if (!quests.empty()) rows.push_back({section, TITLE});
        for (const auto* quest : quests) rows.push_back({section, quest->questID});
    };
    want(CLAIMABLE, QuestHelper::getGrowToFinish4());
    for (const auto& [section, row] : rules::questType) want(section, QuestHelper::getUnfinished4ByType(section));

    // The key needs the section because all titles have quest 0: those of sections 2 and 3 become
    // "2 0" and "3 0". A quest that becomes claimable also changes its key, say from "2 7" to "0
    // 7". That matters because makeCell sets the claim button only when it builds the cell.
    node<TableView>("questList").updateRows(TableView::keysOf(rows, [](Row row) {
        return fillText("%d %d", row.section, row.questId);
    }));
    updateRecommendTask();
}

void QuestionGrowPanel::updateRecommendTask() {
    Node& card = node("questionBg");
    auto& claim = card.get<Button>("getRewardBtn");
    const auto* quest = QuestHelper::getRecommendQuestItem();
    claim.setVisible(quest && QuestHelper::isToFinish(quest->questID));
    // The handler is set at each refresh, since the recommended quest can change. Without a quest
    // the button is hidden, so an earlier handler cannot be tapped.
    if (quest) claim.onClick([this, id = quest->questID] { finishRequest(id); });
    describe(card,
             quest ? *quest
                   : rules::GrowthQuest{
                         .questName{"暂无推荐任务"}, .questTarDesc{"暂无推荐任务"}, .questIcon = "questIcon_questFinished.png"});
}

engine::Ref<Node> QuestionGrowPanel::makeCell(Row row) {
    bool claimable = row.section == CLAIMABLE;
    if (row.questId == TITLE) {
        auto cell = engine::Layout::load("questListUnit1.lyt");
        cell->get<Label>("questTypeLabel")
            .setText(claimable ? GetLanByKey("完成任务") : GetLanByKey(rules::questType.at(row.section).typeName));
        cell->get<Sprite>("questTypeIcon")
            .setPicture(claimable ? "questIcon_type_10.png" : fillText("questIcon_section_%d.png", row.section));
        return cell;
    }
    auto cell = engine::Layout::load("questListUnit3.lyt");
    cell->setName("quest" + std::to_string(row.questId));
    describe(*cell, rules::developmentQuest.at(row.questId));
    for (auto name : {"questFinishIcon", "rewardBtn"}) cell->get(name).setVisible(claimable);
    cell->get("arrowSprite").setVisible(!claimable);
    // The row is captured by value, so the button keeps its quest even after refresh has rebuilt
    // `rows`.
    cell->get<Button>("rewardBtn").onClick([this, row] { finishRequest(row.questId); });
    return cell;
}

void QuestionGrowPanel::openDetail(int questId) {
    UIViewLayer::open<TaskGrowDetailPanel>(questId, whileOpen([this, questId] { finishRequest(questId); }));
}

void QuestionGrowPanel::finishRequest(int questId) {
    QuestHelper::finishRequest(questId, whileOpen([] { CCPanelManager::popByName("TaskGrowDetailPanel"); }));
}
