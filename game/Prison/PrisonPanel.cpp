// The page of the prison: each captured commander with a countdown or, if troops hold them on the map, with the place. Commanders
// in the city can be visited.
#include <algorithm>

#include "engine/TableView.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Map/GameMapHelper.h"
#include "game/Prison/PrisonWindowPanel.h"
#include "proto/building.pb.h"
#include "proto/prison.pb.h"
#include "rules/Buildings.h"

using engine::Label, engine::Node, engine::TableView;

namespace {

// Shows either the countdown or the place. Both nodes are set each time, since the status may have
// changed since the cell was last drawn.
void showPrisoner(Node& cell, const msg::PrisonHero& prisoner) {
    cell.get<Label>("playerNameLabel").setText(PrisonHelper::getTitle(prisoner));
    cell.get<engine::Sprite>("playerAvatorSprite").setPicture(CommaderHelper::smallAvatar(prisoner.hero_id()));
    bool inTheField = prisoner.status() == rules::PRISON_ENCAMP || prisoner.status() == rules::PRISON_RESOURCE;
    cell.get("timeProgressBar").setVisible(!inTheField);
    cell.get("locationLabel").setVisible(inTheField);
    if (inTheField) {
        rules::Place at = GameMapHelper::transTileCoord(prisoner.world_postion());
        cell.get<Label>("locationLabel").setText(GetLanByKey("关押在<N:%d X:%d Y:%d>", at.d, at.x, at.y));
    } else {
        auto left = PrisonHelper::getLeftTime(prisoner);
        showTimeLeft(cell.get("timeProgressBar"), double(left.seconds), left.share, PrisonHelper::getCaption(left.phase));
    }
}

// The table works with row numbers, the prison with owners' ids, and `owners` connects the two.
// refresh rebuilds it; showRow and visit then look the prisoner up again, so a record that has
// vanished in between does no harm.
class PrisonPanel : public Screen {
 public:
    explicit PrisonPanel(int posId) : Screen("PrisonPanel"), posId(posId) {}

 private:
    void setup() override {
        load("prisonPanel.lyt");
        // Needs a building at posId. The level is read once, so the button keeps the value from
        // the opening of the page.
        int level = BuildingDataHelper::getBuildingByPosId(posId)->level();
        node<engine::Button>("upgradeCenterBtn").onClick([level] {
            CommonDescPanel::openBuilding(rules::BUILDING_ID_PRISON, level);
        });
        // Starts without rows: this call supplies the function that draws them, and refresh
        // supplies the rows.
        node<TableView>("list").setRows(0, [this](Node& cell, int row) { showRow(cell, row); });
        node<TableView>("list").onTap([this](int row) { visit(owners[size_t(row)]); });
        PrisonHelper::askForPrisoners();  // the request at the start of the game may have failed
    }

    // Lists the latest prisoner first.
    void refresh() override {
        std::vector<int64_t> held;
        for (const auto& [owner, prisoner] : PrisonHelper::getPrisoners()) held.push_back(owner);
        // The map is ordered by id, and the stable sort keeps that order among prisoners with the
        // same start time, so their rows do not swap places. The lookup cannot fail, as the ids
        // were taken from the same map just before.
        std::ranges::stable_sort(held, std::greater(),
                                 [](int64_t owner) { return PrisonHelper::getPrisoner(owner)->start_time(); });
        // Has to come before updateRows, because showRow reads `owners` to draw a row. The ids
        // also serve as keys that tell the rows apart.
        owners = std::move(held);
        node<TableView>("list").updateRows(TableView::keysOf(owners, std::identity()));
    }

    void showRow(Node& cell, int row) const {
        // The prisoner may have been released since the last refresh; the cell then stays as it
        // is.
        if (const auto* prisoner = PrisonHelper::getPrisoner(owners[size_t(row)])) showPrisoner(cell, *prisoner);
    }

    // Opens the window just for prisoners in the city, which PrisonWindowPanel requires: it closes
    // itself for any other status. A tap on a row whose prisoner is gone has no effect.
    static void visit(int64_t owner) {
        const auto* prisoner = PrisonHelper::getPrisoner(owner);
        if (!prisoner) return;
        if (prisoner->status() == rules::PRISON_HOME) UIViewLayer::open<PrisonWindowPanel>(owner);
        else commonDialog2(GetLanByKey("提示"), GetLanByKey("俘虏押回主城之后才能查看"));
    }

    const int posId;
    // The owner's id for each row, latest capture first.
    std::vector<int64_t> owners;
};

const BuildingPage prison{{rules::BUILDING_ID_PRISON}, BuildingPanel::show<PrisonPanel>};

}  // namespace
