/*
 * Shows the marches that reinforce the headquarters and follows their changes. The page asks when
 * it opens and again after each of three pushes; an answer replaces the stored garrison, from
 * which refresh updates the rows. Rows find their march by index, so the vector and the table must
 * change together.
 */
#include "game/KingDom/KingDomReinforcePanel.h"

#include <algorithm>

#include "engine/TableView.h"
#include "game/AllianceWar/MarchRow.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/March.h"
#include "rules/Constants.h"
#include "rules/WorldMap.h"

using engine::TableView;

KingDomReinforcePanel::KingDomReinforcePanel() : CommonTopPanel("KingDomReinforcePanel", GetLanByKey("司令部增援")) {}

void KingDomReinforcePanel::setup() {
    load("headquarterReinforcePanel.lyt");
    auto& list = node<TableView>("list");
    list.onTap([&list](int row) { MarchRow::toggle(list, row); });
    ask();
    // A push serves only as a signal: the whole garrison is requested again.
    auto askAgain = [this] { ask(true); };
    pushes.on(CALLBACK_TYPE::USER_DEFENDS, askAgain);
    pushes.on(CALLBACK_TYPE::MODIFY_RADAR_WARNING, askAgain);
    pushes.on(CALLBACK_TYPE::CANCEL_RADAR_WARNING, askAgain);
}

void KingDomReinforcePanel::ask(bool again) {
    msg::QueryReinforceReq req;
    req.set_wonder(true);
    ExpiringCallback<int> failed;
    // In the background `failed` stays empty, so an error leaves the shown rows alone instead of
    // offering a retry.
    if (!again) failed = ListPlaceholder::orRetry(node("list"), [this] { ask(); });
    RequestHelper::sendRequest(msg::REQUEST_QUERY_REIINFORCE, req,
                               {.onView = whileOpen([this](auto& resp) { show(resp); }), .onError = failed},
                               again ? RequestHelper::BACKGROUND : RequestHelper::HOLD_PAGE);
}

void KingDomReinforcePanel::show(const msg::QueryReinforceResp& resp) {
    garrison.assign(resp.reinforces().begin(), resp.reinforces().end());
    // Replaces the destination in the answer with the headquarters of the player's present
    // kingdom, before any row is made.
    for (auto& march : garrison) *march.mutable_dest() = rules::getKingDomPosition(UserData::getUserPosition().d()).point();
    // Stable, so equal ranks keep the order of the answer: 3, 5, 3 becomes 5, 3, 3 with the first
    // 3 still ahead.
    std::ranges::stable_sort(garrison, std::greater(), [](auto& march) { return march.player_info().alliance_level(); });
    auto& list = node<TableView>("list");
    // The row maker reads `garrison` when it is called, so it need not be replaced once there are
    // rows.
    if (!list.rows()) list.setRows(0, [this, &list](int row) { return MarchRow::make(garrison[size_t(row)], list, row); });
    refresh();
}

void KingDomReinforcePanel::refresh() {
    // Leaves the page as soon as the alliance has lost the headquarters.
    if (!KingDomHelper::isYourAllianceKing(UserData::getUserPosition().d())) return close();
    auto& list = node<TableView>("list");
    std::vector<TableView::RowState> rows;
    // The size before the insertion is the index of this march: 0 for the first, 1 for the second.
    for (const auto& march : garrison) rows.push_back(MarchRow::look(march, int(rows.size())));
    list.updateChangedRows(std::move(rows));
    // Arrival times are written separately into the existing cells; a row without a cell is
    // skipped.
    for (int row = 0; row < list.rows(); ++row)
        if (engine::Node* cell = list.cell(row)) MarchRow::showArrival(*cell, garrison[size_t(row)]);
    node<engine::Label>("countLabel")
        .setText(fillText("%d/%d", garrison.size(), rules::constant(rules::Constant::reinforcerCapacity)));
}
