/*
 * Ties each skill of the rules table to a button of the layout, and paints buttons and connecting
 * lines by the points spent. setup() does what stays the same, the handlers and the lines, while
 * refresh() repaints everything that depends on points. A click on a skill opens the dialog that
 * assigns points to it, and that dialog shares isUnlock() and showSkill() with this screen.
 */
#include "game/Commader/CommaderSkillsPanel.h"

#include <algorithm>

#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommaderSkillsPointPanel.h"
#include "game/Common/TreeLine.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/CommaderData.h"
#include "rules/Notices.h"
#include "rules/Skills.h"

using engine::Button, engine::Label, engine::Vec2;

namespace {

constexpr int SKILLS_HELP = 2;

std::string buttonOf(int skillId) { return fillText("techBtn%d", skillId); }

}  // namespace

// Hands over getSkillPoint itself, so that the rule can look up the points of other skills.
bool isUnlock(int skillId) { return rules::isSkillUnlocked(rules::playerSkill.at(skillId), CommaderData::getSkillPoint); }

void showSkill(engine::Node& unit, int skillId) {
    const auto& skill = rules::playerSkill.at(skillId);
    int points = CommaderData::getSkillPoint(skillId);
    bool open = isUnlock(skillId);
    // The cast is unchecked, so the caller must pass a node that really is a Button. The picture
    // changes only at the highest level, not with the first point.
    static_cast<Button&>(unit).setPicture(
        points >= skill.maxLevel ? "commander_skill_bg_added.png" : "commander_skill_bg_normal.png", true);
    unit.get<engine::Sprite>("techIcon").setPicture(skill.skillIcon);
    unit.get("techIcon").setOpacity(open ? 1 : .35f);
    unit.get("lockIcon").setVisible(!open);
    unit.get<Label>("techNameLabel").setText(GetLanByKey(skill.skillName));
    // Both numbers are converted before the division to keep the fraction: 3 of 10 points fill .3
    // of the bar.
    unit.get<engine::ProgressBar>("progressBar").setValue(float(points) / float(skill.maxLevel));
    unit.get<Label>("pointsLabel").setText(fillText("%d/%d", points, skill.maxLevel));
}

void CommaderSkillsPanel::setup() {
    load("commandSkillPanel.lyt");
    node<Label>("commonPanelBoardLabel").setText(GetLanByKey(rules::helpPanelDesc.at(SKILLS_HELP).helpDesc));
    node<Button>("skillBoostBtn").onClick([] { CommonHelpInfoSPanel::open(SKILLS_HELP); });
    node<Button>("skillResetBtn").onClick([this] { reset(); });
    for (const auto& [id, skill] : rules::playerSkill) {
        // A skill with two parents gets two lines, both stored under its own id, hence the
        // multimap.
        for (int father : skill.fatherSkill) drawLine(father, id);
        // A locked skill can be clicked too, since its dialog lists what unlocks it.
        node<Button>(buttonOf(id)).onClick([id = id] {
            if (CommaderHelper::isMeetControlSkills()) UIViewLayer::open<CommaderSkillsPointPanel>(id);
        });
    }
}

void CommaderSkillsPanel::drawLine(int from, int to) {
    auto& tree = node("tree");
    // Goes through world coordinates, so a button need not be a direct child of the tree for its
    // line to meet it.
    auto middleOf = [&](int skillId) { return tree.toLocal(node(buttonOf(skillId)).worldBounds().middle()); };
    Vec2 start = middleOf(from), end = middleOf(to);
    // The last argument is the height halfway between both ends: 100 and 200 give 150.
    lines.emplace(to, &addTreeLine(tree, start, end, (start.y + end.y) / 2));
}

void CommaderSkillsPanel::refresh() {
    node<Label>("skillPointsLabel").setText(std::to_string(CommaderData::getFreeSkillPoint()));
    for (const auto& [id, skill] : rules::playerSkill) showSkill(node(buttonOf(id)), id);
    for (const auto& [to, line] : lines) lightTreeLine(*line, isUnlock(to));
    bool spent =
        std::ranges::any_of(rules::playerSkill, [](const auto& row) { return CommaderData::getSkillPoint(row.first) > 0; });
    node<Button>("skillResetBtn").setEnabled(spent);  // without spent points, a reset would waste its item
}

void CommaderSkillsPanel::reset() {
    if (!CommaderHelper::isMeetControlSkills()) return;
    // The condition is handed over as a function, not as a result, so that the hero's state can be
    // read anew after the check above.
    UseItemTipPanel::open(
        rules::SKILL_RESET_ITEM, GetLanByKey("技能重置"),
        Expiring([] { return rules::canLearn(CommaderData::getHeroState()); }, CommaderHelper::resetSkillRequest));
}
