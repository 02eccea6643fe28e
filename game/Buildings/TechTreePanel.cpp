/*
 * Draws one tree of technologies on a scrollable ground. setup builds the nodes and lines once
 * from the rules, and refresh only changes their look by the player's levels. Positions follow
 * from column and row through placeOf, which measures from the ground's size, so the ground must
 * have its final height before anything is placed. show is the way in from elsewhere: it opens the
 * right tree and scrolls to the technology.
 */
#include "game/Buildings/TechTreePanel.h"

#include <algorithm>

#include "engine/ScrollView.h"
#include "game/Buildings/TechHelper.h"
#include "game/Buildings/TechReserachPanel.h"
#include "game/Common/TreeLine.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Data/UserData.h"
#include "rules/Research.h"

using engine::Label, engine::Node, engine::Vec2;

namespace {

// The grid of the tree, in points.
constexpr float COLUMN = 186, ROW = 290, ABOVE_CHILD = ROW / 2;
constexpr int MIDDLE_COLUMN = 2;
constexpr engine::Color dimmed{135, 135, 135};

// Gives the center of a cell. Heights count from the bottom, so row 0 is at the top: on a ground
// of 3 rows, 870 high, row 0 lies at 725 and row 2 at 145. Column 3 is 186 to the right of the
// middle, column 0 is 372 to the left.
Vec2 placeOf(int techId, engine::Size ground) {
    const rules::TechKind& kind = rules::tech.at(techId);
    return {ground.w / 2 + float(kind.column - MIDDLE_COLUMN) * COLUMN, ground.h - (float(kind.row) + .5f) * ROW};
}

}  // namespace

TechTreePanel::TechTreePanel(int tree)
    : CommonTopPanel("TechTreePanel", GetLanByKey(rules::techTree.at(tree).title)), tree(tree) {}

void TechTreePanel::show(int techId) {
    // Pages already open are closed first, so that a chain of conditions doesn't pile up trees and
    // research pages.
    for (const char* page : {"TechReserachPanel", "TechTreePanel"}) CCPanelManager::popByName(page);
    auto* panel = UIViewLayer::open<TechTreePanel>(rules::tech.at(techId).techTab);
    if (!panel) return;
    auto& list = panel->node<engine::ScrollView>("list");
    float fromTop = (float(rules::tech.at(techId).row) + .5f) * ROW;
    // Puts the technology a third down the list. For row 4 and a list 900 high, that is 1305 - 300
    // = 1005. Row 0 would give -155 and is held at 0.
    list.setOffset({0, std::clamp(fromTop - list.size().h / 3, 0.f, list.limit().y)});
}

void TechTreePanel::setup() {
    load("techTree.lyt");
    int rows = 0;
    for (const auto& [id, kind] : rules::tech) {
        if (kind.techTab != tree) continue;
        techs.push_back(id);
        // Rows count from 0, so the highest row 4 makes 5 rows.
        rows = std::max(rows, kind.row + 1);
    }
    Node& ground = node("ground");
    ground.setSize({ground.size().w, float(rows) * ROW});
    for (int id : techs) {
        Node& made = *ground.add(engine::Layout::load("techNode.lyt"));
        // nodeOf finds the node by this name, so both must build it alike. The button below is
        // also looked up by it, so the name has to be set first.
        made.setName("teckNode" + std::to_string(id));
        made.setAnchor({.5f, .5f});
        made.setPosition(placeOf(id, ground.size()));
        made.get<engine::Sprite>("techIconSprite").setPicture(fillText(rules::TECH_ICON, id));
        made.get<Label>("techNameLabel").setText(GetLanByKey(rules::tech.at(id).techName));
        made.get<engine::Button>(made.name()).onClick([id] { UIViewLayer::open<TechPrompt>(id); });
        for (int father : rules::tech.at(id).fatherTech) addLine(father, id);
    }
}

Node& TechTreePanel::nodeOf(int techId) { return node("teckNode" + std::to_string(techId)); }

void TechTreePanel::addLine(int father, int child) {
    Node& ground = node("ground");
    Vec2 from = placeOf(father, ground.size()), to = placeOf(child, ground.size());
    // The height passed is half a row above the child's center, the border between its row and the
    // one above. The parent's node need not exist yet, since both ends come from the rules.
    Node& line = addTreeLine(ground, from, to, to.y + ABOVE_CHILD);
    lines.push_back({father, rules::tech.at(child).unlockPara, &line});
}

void TechTreePanel::refresh() {
    for (int id : techs) showNode(id);
    // Each line is judged by its own parent, so a technology with two parents can have one lit
    // line and still be locked.
    for (const Line& line : lines) lightTreeLine(*line.node, UserData::getTechLv(line.father) >= line.needed);
}

void TechTreePanel::showNode(int techId) {
    int level = UserData::getTechLv(techId), highest = int(rules::tech.at(techId).levels.size());
    bool open = TechHelper::isOpen(techId), done = level >= highest;
    Node& shown = nodeOf(techId);
    // The color is set in both cases, because a technology can open up while the tree is on
    // screen.
    shown.get("face").setColor(open ? engine::Color() : dimmed);
    shown.get<engine::Sprite>("cardSprite").setPicture(done ? "common_cell_on.png" : "common_cell.png", true);
    shown.get<engine::ProgressBar>("levelBar").setValue(float(level) / float(highest));
    shown.get<Label>("techLevelLabel").setText(std::to_string(level) + "/" + std::to_string(highest));
    shown.get("lockSprite").setVisible(!open);
    shown.get("doneSprite").setVisible(done);
    // Without a running research getRunningTech gives 0, which matches no node.
    shown.get("workSprite").setVisible(TechHelper::getRunningTech() == techId);
}
