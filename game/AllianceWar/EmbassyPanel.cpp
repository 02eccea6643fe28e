/*
 * Registers the embassy's page, which lists the reinforcements sent to the player and can send
 * home those that have arrived. `requestReinforce` loads them into `reinforceData`, and `refresh`
 * builds the rows through `MarchRow` and sets what depends on the time. Pushes about defenders and
 * radar warnings load the data again in the background. `sendBack` serves both the button of a
 * single row and the button for all.
 */
#include <algorithm>
#include <functional>
#include <set>

#include "engine/TableView.h"
#include "game/Alliance/AllianceOnlyPage.h"
#include "game/AllianceWar/MarchRow.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/RewardTip.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/ReinForceDataHelper.h"
#include "game/March/MarchTroop.h"
#include "game/Request/RequestHelper.h"
#include "proto/alliance.pb.h"
#include "proto/building.pb.h"
#include "proto/march.pb.h"
#include "proto/requests/March.h"
#include "rules/Buildings.h"
#include "rules/Marches.h"

using engine::Button, engine::TableView;

namespace {

// The embassy's page: the reinforcements in the player's city and on their way to it. The player can send home those that have
// arrived.
class EmbassyPanel : public Screen {
 public:
    // The building must exist, as its level is read here, once; the page keeps this level while it
    // is open.
    explicit EmbassyPanel(int posId) : Screen("EmbassyPanel"), curLv(BuildingDataHelper::getBuildingByPosId(posId)->level()) {}

 private:
    void setup() override;
    void requestReinforce(RequestHelper::LoadingMode mode);
    void refresh() override;
    void sendBack(const std::vector<msg::MarchInfo>& marches);

    const int curLv;
    std::vector<msg::MarchInfo> reinforceData;
    // Whether an answer has come. Until then, an empty list does not mean that there are no
    // reinforcements.
    bool known = false;
};

const BuildingPage page{{rules::BUILDING_ID_EMBASSY}, BuildingPanel::show<AllianceOnlyPage<EmbassyPanel>>};

bool hasArrived(const msg::MarchInfo& march) { return !MarchTroop(march).isValid(); }

void EmbassyPanel::setup() {
    load("embassyPanel.lyt");
    node<Button>("upgradeLeftBtn").onClick([this] { CommonDescPanel::openBuilding(rules::BUILDING_ID_EMBASSY, curLv); });
    // Stays off until `refresh` finds a march that has arrived.
    node<Button>("functionBtn").setEnabled(false);
    auto& list = node<TableView>("embassyScrollview");
    list.setRows(0, [this, &list](int row) {
        const auto& march = reinforceData[size_t(row)];
        auto cell = MarchRow::make(march, list, row);
        // The handler holds a copy of the march, so it sends home the right one even after the
        // rows have moved.
        cell->get<Button>("sendBackBtn").onClick([this, march] { sendBack({march}); });
        return cell;
    });
    list.onTap([&list](int row) { MarchRow::toggle(list, row); });
    node<Button>("functionBtn").onClick([this] {
        // Works on a copy, since troops still on their way must stay in the list.
        auto arrived = reinforceData;
        std::erase_if(arrived, std::not_fn(hasArrived));
        sendBack(arrived);
    });

    auto askAgain = [this] { requestReinforce(RequestHelper::BACKGROUND); };
    pushes.on(CALLBACK_TYPE::USER_DEFENDS, askAgain);
    pushes.on(CALLBACK_TYPE::MODIFY_RADAR_WARNING, askAgain);
    pushes.on(CALLBACK_TYPE::CANCEL_RADAR_WARNING, askAgain);
    requestReinforce(RequestHelper::HOLD_PAGE);
}

void EmbassyPanel::requestReinforce(RequestHelper::LoadingMode mode) {
    // Stores the answer as it came; the changes below are made to this page's own copy.
    auto keep = [](const msg::QueryReinforceResp& resp) { ReinForceDataHelper::syncData(resp.reinforces()); };
    auto show = whileOpen([this](const msg::QueryReinforceResp& resp) {
        reinforceData.assign(resp.reinforces().begin(), resp.reinforces().end());
        for (auto& march : reinforceData) {
            march.set_march_type(rules::MARCH_REINFORCE);  // so that `hasArrived` checks only the time
            // `MarchRow` takes the tag before the name from the sender's data, so each sender gets
            // the tag of the player's alliance.
            march.mutable_player_info()->set_alliance_abbr(AllianceDataHelper::getAllianceData().abbr());
        }
        known = true;
        refresh();
    });
    // A failed background request leaves the present list in place; the other modes offer a retry.
    ExpiringCallback<int> failed;
    if (mode != RequestHelper::BACKGROUND)
        failed = ListPlaceholder::orRetry(node("embassyScrollview"), [this, mode] { requestReinforce(mode); });
    RequestHelper::sendRequest(msg::REQUEST_QUERY_REIINFORCE, msg::QueryReinforceReq(),
                               {.onData = keep, .onView = show, .onError = failed}, mode);
}

void EmbassyPanel::refresh() {
    auto& list = node<TableView>("embassyScrollview");
    std::vector<TableView::RowState> rows;
    for (const auto& march : reinforceData) rows.push_back(MarchRow::look(march, int(rows.size())));
    list.updateChangedRows(std::move(rows));
    // Arrival is a matter of time and does not alter a march's data, so the state from `look`
    // stays the same. The time and the button are therefore set here for each row that has a cell.
    for (int row = 0; row < list.rows(); ++row) {
        engine::Node* cell = list.cell(row);
        if (!cell) continue;
        const auto& march = reinforceData[size_t(row)];
        MarchRow::showArrival(*cell, march);
        cell->get("sendBackBtn").setVisible(hasArrived(march));
    }
    node("emptyNode").setVisible(known && reinforceData.empty());
    node<Button>("functionBtn").setEnabled(std::ranges::any_of(reinforceData, hasArrived));
}

void EmbassyPanel::sendBack(const std::vector<msg::MarchInfo>& marches) {
    msg::SendReinforceHomeReq req;
    std::set<MarchKey> sent;
    for (const auto& march : marches) {
        req.add_marches(march.march_id());
        sent.insert(keyOf(march));
    }
    auto show = whileOpen([this, sent](const msg::CommonResp&) {
        // Removes by key rather than by row, as a push may have replaced the list while the
        // request was under way.
        std::erase_if(reinforceData, [&](auto& march) { return sent.contains(keyOf(march)); });
        refresh();
    });
    RequestHelper::sendRequest(msg::REQUEST_REINFORCE_END_BACK, req,
                               {.onData = [](auto&) { RewardTip(rules::Notice::reinforcementsSentHome); }, .onView = show});
}

}  // namespace
