/*
 * Lets the player put free points into one skill. mostToAssign() is the single limit behind the
 * picker's range, the button's state and the button's text, so these three agree. refresh() sets
 * the range first and then calls showAction(), which reads the amount back from the picker; a
 * change of the picker leads to showAction() as well.
 */
#include "game/Commader/CommaderSkillsPointPanel.h"

#include <algorithm>

#include "engine/AmountPicker.h"
#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommaderSkillsPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "rules/Skills.h"

using engine::AmountPicker, engine::Button, engine::Label;

namespace {

// A locked skill gets one more line for each parent. The required points belong to this skill and
// not to the parent, so all parents are listed with the same number.
std::string describe(int skillId) {
    const auto& skill = rules::playerSkill.at(skillId);
    std::string text = GetLanByKey(skill.skillTip);
    if (isUnlock(skillId)) return text;
    text += "\n\n" + GetLanByKey("解锁条件:");
    for (int father : skill.fatherSkill)
        text += "\n" + GetLanByKey("%s %d点", GetLanByKey(rules::playerSkill.at(father).skillName), skill.unlockPara);
    return text;
}

// The lock is tested first, so a locked skill is never described as full or ready for points.
std::string actionOn(int skillId, int points) {
    if (!isUnlock(skillId)) return GetLanByKey("尚未解锁");
    bool full = CommaderData::getSkillPoint(skillId) >= rules::playerSkill.at(skillId).maxLevel;
    return full ? GetLanByKey("最大点数") : GetLanByKey("加点(+%d)", points);
}

}  // namespace

void CommaderSkillsPointPanel::setup() {
    load("skillPointAddPanel.lyt");
    const auto& skill = rules::playerSkill.at(skillId);
    node<Label>("tipTitleLabel").setText(GetLanByKey(skill.skillName));
    node<Button>("techResearchBtn").onClick([this] { assignSkillPoint(); });
    node<AmountPicker>("amount").onChange([this](int64_t) { showAction(); });
    for (const char* button : {"techBtn", "techInforBtn"}) node<Button>(button).onClick([this] { showDesc(); });
}

// With a highest level of 10 and 7 points spent there is room for 3: 5 free points give 3, and 2
// free points give 2. A locked skill gives 0 however many points are free.
int CommaderSkillsPointPanel::mostToAssign() const {
    int room = rules::playerSkill.at(skillId).maxLevel - CommaderData::getSkillPoint(skillId);
    return isUnlock(skillId) ? std::min(CommaderData::getFreeSkillPoint(), room) : 0;
}

void CommaderSkillsPointPanel::refresh() {
    int most = mostToAssign();
    node<Label>("techDescLabel").setText(describe(skillId));
    showSkill(node("techBtn"), skillId);
    auto& amount = node<AmountPicker>("amount");
    amount.setVisible(most > 0);
    // The range keeps at least the value 1 even if nothing can be assigned; the picker is hidden
    // and the button disabled then.
    amount.setRange(1, std::max(1, most));
    node<Button>("techResearchBtn").setEnabled(most > 0);
    showAction();
}

void CommaderSkillsPointPanel::showAction() {
    // Capped again, because the picker holds at least 1 even when the limit is 0.
    int points = std::min(int(node<AmountPicker>("amount").value()), mostToAssign());
    node<Button>("techResearchBtn").setText(actionOn(skillId, points));
}

void CommaderSkillsPointPanel::assignSkillPoint() {
    if (!CommaderHelper::isMeetControlSkills()) return;
    auto& amount = node<AmountPicker>("amount");
    // The callback uses the dialog and its picker, so whileOpen ties it to the dialog being open.
    // It starts the next choice at 1.
    CommaderHelper::assignSkillPoint(skillId, int(amount.value()), whileOpen([this, &amount] {
                                         amount.setValue(1);
                                         if (!mostToAssign()) close();
                                     }));
}

void CommaderSkillsPointPanel::showDesc() {
    const auto& skill = rules::playerSkill.at(skillId);
    // The heading is row 0, so the table's size before each push is the level that the new row
    // describes: the first value becomes level 1. The spent points passed here count in the same
    // way.
    CommonDescPanel::Table table{
        GetLanByKey(skill.skillTip), {{GetLanByKey("等级"), GetLanByKey("增益数值")}}, CommaderData::getSkillPoint(skillId)};
    for (double value : rules::skillType.at(skill.skillType).level)
        table.rows.push_back({std::to_string(table.rows.size()), GetLanByKey(skill.skillName) + " +" + DecimalToPercent(value)});
    // From here on only the local table is used, nothing of the closed dialog.
    close();
    UIViewLayer::open<CommonDescPanel>(GetLanByKey("指挥官技能"), std::vector{table});
}
