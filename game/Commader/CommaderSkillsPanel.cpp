#include "game/Commader/CommaderSkillsPanel.h"

#include <cmath>

#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommaderSkillsPointPanel.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/CommaderData.h"
#include "rules/Notices.h"
#include "rules/Skills.h"

using engine::Button, engine::Label, engine::Vec2;

namespace {

constexpr int HELP = 2;
constexpr float LINE_WIDTH = 10;
constexpr engine::Color LIT{240, 189, 72}, UNLIT{28, 35, 42};

std::string unitOf(int skillId) { return Fill("techBtn%d", skillId); }
bool isUnlock(int skillId) { return rules::isSkillUnlocked(rules::playerSkill.at(skillId), CommaderData::getSkillPoint); }

}  // namespace

void showSkill(engine::Node& unit, int skillId) {
    const auto& skill = rules::playerSkill.at(skillId);
    int points = CommaderData::getSkillPoint(skillId);
    bool open = isUnlock(skillId);
    static_cast<Button&>(unit).setPicture(
        points >= skill.maxLevel ? "commander_skill_bg_added.png" : "commander_skill_bg_normal.png", true);
    unit.get<engine::Sprite>("techIcon").setPicture(skill.skillIcon);
    unit.get("techIcon").setOpacity(open ? 1 : .35f);
    unit.get("lockIcon").setVisible(!open);
    unit.get<Label>("techNameLabel").setText(GetLanByKey(skill.skillName));
    unit.get<engine::Progress>("progressBar").setValue(float(points) / float(skill.maxLevel));
    unit.get<Label>("pointsLabel").setText(Fill("%d/%d", points, skill.maxLevel));
}

void CommaderSkillsPanel::setup() {
    load("commandSkillPanel.lyt");
    node<Label>("commonPanelBoardLabel").setText(GetLanByKey(rules::helpPanelDesc.at(HELP).helpDesc));
    node<Button>("skillBoostBtn").onClick([] { CommonHelpInfoSPanel::open(HELP); });
    node<Button>("skillResetBtn").onClick([this] { reset(); });
    for (const auto& [id, skill] : rules::playerSkill) {
        for (int father : skill.fatherSkill) drawLine(father, id);
        node<Button>(unitOf(id)).onClick([this, id = id] {
            if (CommaderHelper::isMeetControlSkills())
                UIViewLayer::open<CommaderSkillsPointPanel>(id, whileOpen([this] { update(); }));
        });
    }
    update();
}

// Down to half way, across, and down again.
void CommaderSkillsPanel::drawLine(int from, int to) {
    auto& tree = node("tree");
    auto middleOf = [&](int skillId) { return tree.toLocal(node(unitOf(skillId)).worldBounds().middle()); };
    Vec2 start = middleOf(from), end = middleOf(to);
    float turn = (start.y + end.y) / 2;
    const Vec2 corners[] = {start, {start.x, turn}, {end.x, turn}, end};
    for (size_t i = 1; i < std::size(corners); ++i) {
        Vec2 a = corners[i - 1], b = corners[i];
        auto* stretch = tree.add(engine::make<engine::Fill>(), -1);
        stretch->setSize({std::abs(b.x - a.x) + LINE_WIDTH, std::abs(b.y - a.y) + LINE_WIDTH});
        stretch->setAnchor({.5f, .5f});
        stretch->setPosition((a + b) * .5f);
        lines.emplace(to, stretch);
    }
}

void CommaderSkillsPanel::update() {
    node<Label>("skillPointsLabel").setText(std::to_string(CommaderData::getFreeSkillPoint()));
    for (const auto& [id, skill] : rules::playerSkill) showSkill(node(unitOf(id)), id);
    for (const auto& [to, stretch] : lines) {
        stretch->setColor(isUnlock(to) ? LIT : UNLIT);
        stretch->setZ(isUnlock(to) ? -1 : -2);  // where two share a stretch, the lit one shows
    }
}

void CommaderSkillsPanel::reset() {
    if (!CommaderHelper::isMeetControlSkills()) return;
    UseItemTipPanel::open(rules::SKILL_RESET_ITEM, GetLanByKey("技能重置"), [done = whileOpen([this] { update(); })](int) {
        if (CommaderHelper::isMeetControlSkills()) CommaderHelper::resetSkillRequest(done);
    });
}
