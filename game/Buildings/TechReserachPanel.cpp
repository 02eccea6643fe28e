/*
 * Shows one technology and starts its research: TechPrompt leads to TechReserachPanel, whose
 * button sends the request through TechHelper. The page's refresh compares the player's level with
 * the one shown and has showLevel rebuild header, effects and conditions only when they differ.
 * Times and button are renewed at each refresh while a next level exists. A null result of
 * rules::getTechLevel marks the end of the technology, and the code for the next level depends on
 * that check.
 */
#include "game/Buildings/TechReserachPanel.h"

#include <utility>

#include "game/Buffer/BufferController.h"
#include "game/Buildings/TechHelper.h"
#include "game/Buildings/TechTreePanel.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/TimeList.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/Numbers.h"
#include "rules/Research.h"

using engine::Button, engine::Label, rules::BlockStateConfig, rules::TechKind, rules::TechLevel;

namespace {

// Fills techHead.lyt, the header of the prompt and of the page.
void showHead(engine::Node& head, int techId) {
    const TechKind& kind = rules::tech.at(techId);
    int level = UserData::getTechLv(techId);
    head.get<engine::Sprite>("techIconSprite").setPicture(fillText(rules::TECH_ICON, techId));
    // Level 3 of 10 fills the bar to 0.3 and reads "3/10".
    head.get<engine::ProgressBar>("levelBar").setValue(float(level) / float(kind.levels.size()));
    head.get<Label>("techLevelLabel").setText(std::to_string(level) + "/" + std::to_string(kind.levels.size()));
    head.get<Label>("techTipLabel").setText(GetLanByKey(kind.techTip));
}

bool hasTextEffect(const TechKind& kind) { return kind.techEffectType == rules::BuffDescIdConfig::scoutInfor; }

// A null level stands for a technology that has no effect yet: it gives the locked text, an empty
// text or an amount of 0, depending on the kind. The two kinds without a number must be handled
// before techEffectPara is read as an amount.
std::string effectOf(const TechKind& kind, const TechLevel* level) {
    if (kind.techEffectType == rules::BuffDescIdConfig::troopAndTrapUnlock)
        return level ? GetLanByKey("已解锁") : GetLanByKey("未解锁");
    if (hasTextEffect(kind)) return level ? GetLanByKey(level->upgradeFunction) : "";
    double amount = level ? rules::buffAmount(level->techEffectPara) : 0;
    return kind.ifPercentage ? "+" + DecimalToPercent(amount) : gained(amount);
}

void openLevelTable(int techId) {
    const TechKind& kind = rules::tech.at(techId);
    // The text of the first level describes the technology, unless it is empty or the texts are
    // the effects themselves. Those already fill the second column, so techTip takes its place.
    const rules::TextKey& told = kind.levels.front().upgradeFunction;
    CommonDescPanel::Table table{GetLanByKey(told.empty() || hasTextEffect(kind) ? kind.techTip : told),
                                 {{GetLanByKey("等级"), GetLanByKey("增益数值"), GetLanByKey("发展分数")}},
                                 UserData::getTechLv(techId)};
    // The header is already in the rows, so their count before each push is the number of the
    // level: 1 for the first.
    for (const TechLevel& level : kind.levels)
        table.rows.push_back(
            {std::to_string(table.rows.size()), effectOf(kind, &level), numberAddThousandSeparator(double(level.power))});
    UIViewLayer::open<CommonDescPanel>(GetLanByKey(kind.techName), std::vector{table});
}

// The condition holds a function for the player's level instead of a number, so a refresh of the
// list sees progress without a rebuild. The button's TechTreePanel::show closes this page before
// it opens the tree.
ConditionList::Condition ofResearch(TechLevel::Tech needed) {
    return {GetLanByKey(rules::tech.at(needed.id).techName),
            fillText(rules::TECH_ICON, needed.id),
            needed.num,
            [needed] { return UserData::getTechLv(needed.id); },
            {GetLanByKey("查看科技"), [needed] { TechTreePanel::show(needed.id); }}};
}

}  // namespace

void TechPrompt::setup() {
    load("techPrompt.lyt");
    GuideController::continueResearchGuide();
    node<Label>("tipTitleLabel").setText(GetLanByKey(rules::tech.at(techId).techName));
    node<Button>("promptBtn").onClick([techId = techId] { UIViewLayer::open<TechReserachPanel>(techId); });
}

void TechPrompt::refresh() {
    showHead(node("head"), techId);
    // The button opens the page in both cases; only its text tells whether a further level is
    // within reach of the tree. Resources and other conditions are left to the page.
    bool canRise = TechHelper::isOpen(techId) && rules::getTechLevel(techId, UserData::getTechLv(techId) + 1);
    node<Button>("promptBtn").setText(canRise ? GetLanByKey("研究") : GetLanByKey("查看详情"));
}

TechReserachPanel::TechReserachPanel(int techId)
    : CommonTopPanel("TechReserachPanel", GetLanByKey(rules::tech.at(techId).techName)), techId(techId) {}

void TechReserachPanel::setup() {
    load("techResearchPanel.lyt");
    GuideController::continueResearchGuide();
    node<Button>("researchBtn").onClick([this] { research(); });
    node<Button>("upgradeCenterBtn").onClick([techId = techId] { openLevelTable(techId); });
}

void TechReserachPanel::showLevel() {
    const TechKind& kind = rules::tech.at(techId);
    const TechLevel *now = rules::getTechLevel(techId, level), *next = rules::getTechLevel(techId, level + 1);
    showHead(node("head"), techId);
    // With a next level, a numeric effect is shown as now → next. A text effect shows just the
    // next text, and at the highest level the present effect stands alone.
    std::string effect = effectOf(kind, next ? next : now);
    node<Label>("effectLabel").setText(next && !hasTextEffect(kind) ? effectOf(kind, now) + "  →  " + effect : effect);
    node("nextNode").setVisible(next);
    node("highestLabel").setVisible(!next);
    // The old rows go before the new list is made, so that it starts on an empty node.
    node("conditions").removeChildren();
    conditions.emplace(node("conditions"));
    if (next) listConditions();
}

// Call only when a next level exists and conditions has been set; both are dereferenced unchecked.
// showLevel sees to both.
void TechReserachPanel::listConditions() {
    const TechLevel& next = *rules::getTechLevel(techId, level + 1);
    conditions->addTitle(GetLanByKey("升级条件"));
    conditions->addQueue("commonIcon_researchIcon.png", BlockStateConfig::TECHNOLOGY, [] {
        return TechHelper::getRunningTech() ? TechHelper::getResearchText() : GetLanByKey("科研队列空闲");
    });
    conditions->add(ConditionList::ofBuilding(rules::BUILDING_ID_TECHNOLOGY, next.centerLevel));
    for (TechLevel::Tech needed : rules::getTechConditions(techId, level + 1)) conditions->add(ofResearch(needed));
    // The loop includes cash, and resources that cost nothing get no row.
    for (int resource = rules::RES_NUM::food; resource <= rules::RES_NUM::cash; ++resource)
        if (next.cost[resource] > 0) conditions->add(ConditionList::ofResource(resource, rules::MathFloor(next.cost[resource])));
    conditions->addRewards(next.commanderExp, next.power);
}

void TechReserachPanel::refresh() {
    // exchange stores the new level and returns the old one. The initial -1 differs from any real
    // level, so the first refresh runs showLevel, which creates the conditions used below.
    if (std::exchange(level, UserData::getTechLv(techId)) != UserData::getTechLv(techId)) showLevel();
    const TechLevel* next = rules::getTechLevel(techId, level + 1);
    if (!next) return;
    double speed = BufferController::getEffectValueByOne(rules::BuffDescIdConfig::researchSpeed);
    node<Label>("baseTimeLabel").setText(GetLanByKey("需要时间:") + CCTimeDate::secondToString(next->time));
    node<Label>("actualTimeLabel")
        .setText(GetLanByKey("实际时间:") + CCTimeDate::secondToString(rules::getResearchTime(*next, speed)));
    // The conditions are refreshed in a statement of their own because this also updates their
    // rows. Inside "busy || ..." it would be skipped while a research runs.
    bool met = conditions->refresh(), busy = TechHelper::getRunningTech();
    auto& button = node<Button>("researchBtn");
    button.setText(busy ? GetLanByKey("加速") : GetLanByKey("研究"));
    // While any research runs, even of another technology, the button offers to speed it up, and
    // the conditions don't matter.
    button.setEnabled(busy || met);
}

void TechReserachPanel::research() {
    // Makes the same choice as the button's text in refresh, but asks again, since the research
    // may have ended in between.
    if (TechHelper::getRunningTech()) return TimeList::openSpeedUp(BlockStateConfig::TECHNOLOGY);
    if (refuseIf(isBeingDemolished(rules::BUILDING_ID_TECHNOLOGY), "当前建筑正在拆除,请先取消再生产")) return;
    // The callback uses this page, so whileOpen ties it to the page's life. The page closes first,
    // and the guide goes on from the screen beneath.
    TechHelper::requestResearch(techId, whileOpen([this] {
                                    close();
                                    GuideController::continueResearchGuide();
                                }));
}
