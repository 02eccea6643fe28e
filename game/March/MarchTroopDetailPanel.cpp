/*
 * Lists the commander and the troops of a march, and fills the list anew when the troops change.
 * `refresh` compares the current troops with those shown last, and on a difference clears the list
 * and builds it through `addTitle` and `addLine`. Both add to the end, so the order of the calls
 * is the order on the page.
 */
#include "game/March/MarchTroopDetailPanel.h"

#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "game/March/MarchTroopManager.h"
#include "proto/hero.pb.h"
#include "rules/IconNames.h"
#include "rules/Marches.h"
#include "rules/Troops.h"

using engine::Label, engine::ScrollView;

static bool hasCommander(const MarchTroop& march) {
    // A release counts even if its record names no hero.
    return march.marchType() == rules::MARCH_RELEASE || march.info().troop_info().hero_id() > 0;
}

void MarchTroopDetailPanel::open(const MarchKey& key) {
    const MarchTroop* march = MarchTroopManager::getTroopByKey(key);
    if (!march) return;
    // A commander without troops is enough to open the page; only a march with neither gets the
    // message.
    if (!hasCommander(*march) && rules::getTroops(march->info()).empty())
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("无部队信息"));
    UIViewLayer::open<MarchTroopDetailPanel>(key);
}

void MarchTroopDetailPanel::setup() { load("troopDetailsPanel.lyt"); }

// Updates the troops, since a camp may be attacked while the page is open.
void MarchTroopDetailPanel::refresh() {
    const MarchTroop* march = MarchTroopManager::getTroopByKey(key);
    if (!march) return close();
    auto troops = rules::getTroops(march->info());
    // Leaves the cells alone while the numbers are the same, instead of building them again at
    // every refresh.
    if (shown == troops) return;
    shown = troops;
    node<ScrollView>("troopDetailsNode").content().removeChildren();
    if (hasCommander(*march)) {
        addTitle("指挥官信息");
        addLine(CommaderHelper::smallAvatar(CommaderData::getHeroId()), CommaderData::info().hero_name(),
                levelText(CommaderData::getLevel()));
    }
    // Left out when the commander marches alone, so that no title stands above an empty section.
    if (!troops.empty()) addTitle("部队信息");
    for (auto [kind, num] : troops) {
        const auto& troop = rules::troopConfig.at(kind);
        addLine(fillText(rules::COMMON_SOLDIER_ICON, troop.troopIcon), GetLanByKey(troop.troopName),
                numberAddThousandSeparator(double(num)));
    }
}

void MarchTroopDetailPanel::addTitle(const char* title) {
    auto& list = node<ScrollView>("troopDetailsNode").content();
    auto cell = engine::Layout::load("troopDetailsUnit1.lyt", list.size());
    cell->get<Label>("titleLabel").setText(GetLanByKey(title));
    list.add(cell);
}

void MarchTroopDetailPanel::addLine(const std::string& picture, const std::string& name, const std::string& value) {
    auto& list = node<ScrollView>("troopDetailsNode").content();
    auto cell = engine::Layout::load("troopDetailsUnit2.lyt", list.size());
    // Counts the cells before this one is added, titles included. After a title at position 0, the
    // line at position 1 gets the background, the one at 2 does not, and the one at 3 does again.
    cell->get("evenBg").setVisible(list.children().size() % 2);
    cell->get<engine::Sprite>("troopIcon").setPicture(picture);
    cell->get<Label>("troopNameLabel").setText(name);
    cell->get<Label>("troopAmountLabel").setText(value);
    list.add(cell);
}
