/*
 * Fills two lists of rallies, one per entry of `TABS`, and opens the detail page for a tapped row.
 * `refresh` collects the ids into `listed`; the handlers from `setup` look up an id there by tab
 * and row, and `showRow` then finds the rally itself in the shared data. The page thus keeps no
 * copies of rallies that could go stale.
 */
#include "game/AllianceWar/AllianceWarPanel.h"

#include "engine/TableView.h"
#include "engine/Tabs.h"
#include "game/Alliance/AllianceOnlyPage.h"
#include "game/AllianceWar/AllianceWarDetailPanel.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Common/Badge.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/BuildingDataHelper.h"
#include "rules/Buildings.h"
#include "rules/Marches.h"

using engine::TableView;

namespace {

struct Tab {
    ALLY_TYPE type;
    const char *list, *badge, *empty;
};
// The order counts: an entry's position is also its index in `listed`, which has room for two.
constexpr Tab TABS[] = {{ALLY_TYPE::ALLY, "rallies", "attackPushNode", "暂无集结令"},
                        {ALLY_TYPE::REIN, "defences", "defensePushNode", "暂无增援令"}};

// Omits the alliance's own rallies once they have set off, as they can no longer be joined.
std::vector<int64_t> ralliesToList(ALLY_TYPE type) {
    std::vector<int64_t> ids;
    for (const auto& [id, rally] : ralliesOf(type).all())
        if (type == ALLY_TYPE::REIN || rally.rally_info().march_type() == rules::MARCH_ENCAMP_RALLY) ids.push_back(id);
    return ids;
}

void showRow(engine::Node& cell, ALLY_TYPE type, int64_t rallyId) {
    // The rally may have ended since its id was listed; the cell then stays as it is.
    if (const auto* rally = ralliesOf(type).getRallyDataById(rallyId)) showRallyHead(cell, *rally, type);
}

const BuildingPage hallOfWar{{rules::BUILDING_ID_CONCACT_CENTER}, BuildingPanel::show<AllianceOnlyPage<AllianceWarPanel>>};

}  // namespace

void AllianceWarPanel::setup() {
    // `hallPosId` stays 0 when the page is opened without a building; the upgrade button is then
    // not looked up.
    load(hallPosId ? "allianceWarMainPanelBuild.lyt" : "allianceWarMainPanel.lyt");
    if (hallPosId)
        node<engine::Button>("upgradeCenterBtn").onClick([] {
            constexpr int kind = rules::BUILDING_ID_CONCACT_CENTER;
            CommonDescPanel::openBuilding(kind, BuildingDataHelper::getMaxBuildLv(kind));
        });

    for (size_t tab = 0; tab < listed.size(); ++tab) {
        ALLY_TYPE type = TABS[tab].type;
        auto& list = node<TableView>(TABS[tab].list);
        list.setNotice(GetLanByKey(TABS[tab].empty));
        list.setRows(0, [this, tab, type](engine::Node& cell, int row) { showRow(cell, type, listed[tab][size_t(row)]); });
        list.onTap([this, tab, type](int row) { UIViewLayer::open<AllianceWarDetailPanel>(listed[tab][size_t(row)], type); });
    }
    node<engine::Tabs>("tabs").switchToTab(0);
}

void AllianceWarPanel::refresh() {
    for (size_t tab = 0; tab < listed.size(); ++tab) {
        auto& list = node<TableView>(TABS[tab].list);
        // Replaced before the rows are updated, because drawing a row reads `listed` by its
        // number.
        listed[tab] = ralliesToList(TABS[tab].type);
        list.updateRows(TableView::keysOf(listed[tab], std::identity()));
        showBadge(node(TABS[tab].badge), list.rows());
    }
}
