#include "game/Commader/CommaderSkillsPointPanel.h"

#include <algorithm>

#include "engine/Amount.h"
#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommaderSkillsPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/CommaderData.h"
#include "game/Forge/ForgeGoods.h"
#include "game/Request/RequestHelper.h"
#include "rules/Skills.h"

using engine::Amount, engine::Button, engine::Label;

namespace {

bool isOpen(const rules::Skill& skill) { return rules::isSkillUnlocked(skill, CommaderData::getSkillPoint); }

std::string describe(const rules::Skill& skill) {
    std::string text = GetLanByKey(skill.skillTip);
    if (isOpen(skill)) return text;
    text += "\n\n" + GetLanByKey("解锁条件:");
    for (int father : skill.fatherSkill)
        text += "\n" + GetLanByKey("%s %d点", GetLanByKey(rules::playerSkill.at(father).skillName), skill.unlockPara);
    return text;
}

std::string actionOn(const rules::Skill& skill, int points) {
    if (!isOpen(skill)) return GetLanByKey("尚未解锁");
    return points >= skill.maxLevel ? GetLanByKey("最大点数") : GetLanByKey("加点(+%d)", CommaderData::getFreeSkillPoint());
}

}  // namespace

void CommaderSkillsPointPanel::setup() {
    load("skillPointAddPanel.lyt");
    const auto& skill = rules::playerSkill.at(skillId);
    node<Label>("tipTitleLabel").setText(GetLanByKey(skill.skillName));
    node<Label>("techDescLabel").setText(describe(skill));
    node<Button>("techResearchBtn").onClick([this] { assignSkillPoint(); });
    for (const char* button : {"techBtn", "techInforBtn"}) node<Button>(button).onClick([this] { showDesc(); });
    show();
}

void CommaderSkillsPointPanel::closed() { RequestHelper::closeLoadingPanel(requestIndex); }

int CommaderSkillsPointPanel::mostToAssign() const {
    const auto& skill = rules::playerSkill.at(skillId);
    return ::isOpen(skill) ? std::min(CommaderData::getFreeSkillPoint(), skill.maxLevel - CommaderData::getSkillPoint(skillId))
                           : 0;
}

void CommaderSkillsPointPanel::show() {
    int most = mostToAssign();
    showSkill(node("techBtn"), skillId);
    auto& amount = node<Amount>("amount");
    amount.setVisible(most > 0);
    amount.setRange(1, std::max(1, most));
    amount.setValue(1);
    auto& button = node<Button>("techResearchBtn");
    button.setText(actionOn(rules::playerSkill.at(skillId), CommaderData::getSkillPoint(skillId)));
    button.setEnabled(most > 0);
}

void CommaderSkillsPointPanel::assignSkillPoint() {
    if (!CommaderHelper::isMeetControlSkills()) return;
    auto goOn = whileOpen([this] { mostToAssign() > 0 ? show() : close(); });
    requestIndex = CommaderHelper::assignSkillPoint(skillId, int(node<Amount>("amount").value()), [assigned = assigned, goOn] {
        assigned();
        goOn();
    });
}

void CommaderSkillsPointPanel::showDesc() {
    const auto& skill = rules::playerSkill.at(skillId);
    CommonDescPanel::Table table{
        GetLanByKey(skill.skillTip), {{GetLanByKey("等级"), GetLanByKey("增益")}}, CommaderData::getSkillPoint(skillId)};
    for (double value : rules::skillType.at(skill.skillType).level)
        table.rows.push_back(
            {std::to_string(table.rows.size()), GetLanByKey(skill.skillName) + " +" + ForgeGoods::percent(value)});
    close();
    UIViewLayer::open<CommonDescPanel>(GetLanByKey("指挥官技能"), std::vector{table});
}
