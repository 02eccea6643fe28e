/*
 * Builds the commander's page, opened from a HUD entry, and fills each tab when it is first
 * selected. refresh() stores the state of the commander, and the push handler compares the new
 * state with it to decide whether the page must close.
 */
#include "game/Commader/CommaderMainPanel.h"

#include "engine/Tabs.h"
#include "game/Commader/CommaderEquipPanel.h"
#include "game/Commader/CommaderSkillsPanel.h"
#include "game/Common/Badge.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/CommaderData.h"
#include "game/GameLayer/HudEntries.h"

using engine::Tabs;

namespace {
const HudEntry::Registration entry{{.name = "playerAvatarIconSprite", .open = [] { UIViewLayer::open<CommaderMainPanel>(); }}};
}

CommaderMainPanel::CommaderMainPanel(Tab first) : CommonTopPanel("CommaderMainPanel", GetLanByKey("指挥官")), first(first) {}

void CommaderMainPanel::setup() {
    load("commandPanel.lyt");
    node<Tabs>("tabs").onSelect([this](int tab) { onClick(tab); });
    // Comes after onSelect(), because the handler creates the content of the first tab.
    node<Tabs>("tabs").switchToTab(first);
    pushes.on(CALLBACK_TYPE::HERO, [this] {
        int now = CommaderData::getHeroState();
        // Closes only on a change to a state that bars learning. A page opened while the commander
        // is already captive stays open, so its overlay can be used.
        if (now != heroState && !rules::canLearn(now)) close();
    });
}

void CommaderMainPanel::onClick(int tab) {
    auto& tabs = node<Tabs>("tabs");
    // A refused switch to the skills leads back to the equipment tab, before the skills tab is
    // marked as filled.
    if (tab == SKILLS && (refuseIf(CommaderData::heroIsCaught(), "指挥官已被俘虏,不能进行技能点操作") ||
                          refuseIf(CommaderData::heroIsKilled(), "指挥官已被处决,不能进行技能点操作")))
        return tabs.switchToTab(EQUIPMENT);
    // Marks the tab as filled and leaves if it already was, so coming back to a tab does not put a
    // second screen on it.
    if (std::exchange(tabInit[tab], true)) return;
    if (tab == SKILLS) Screen::open<CommaderSkillsPanel>(tabs.view(tab), 0);
    else Screen::open<CommaderEquipPanel>(tabs.view(tab), 0);
}

void CommaderMainPanel::refresh() {
    heroState = CommaderData::getHeroState();
    showBadge(node("pushTipNode"), std::min(CommaderData::getFreeSkillPoint(), MOST_COUNTED));
    node("lockIcon").setVisible(!rules::canLearn(heroState));
}
