/*
 * Requests one ranking and lists it. The type and the property select it, while `kind` also gives
 * its label and the format of its points. The layout is loaded only with the answer, so show must
 * load it before using its nodes. Places count from 0, both in the rows and in the player's own
 * rank.
 */
#include "game/Leaderboard/LeaderboardInfoPanel.h"

#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Profile/ProfileStats.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Profile.h"

using engine::Label;

namespace {
constexpr int ALLIANCES_SHOWN = 10, MEDALS = 3;
}

LeaderboardInfoPanel::LeaderboardInfoPanel(int type, rules::Statistic kind)
    : CommonTopPanel("LeaderboardInfoPanel", GetLanByKey("排行榜")), type(type), kind(std::move(kind)) {}

void LeaderboardInfoPanel::ask() {
    msg::QueryLeaderBoardReq req;
    req.set_type(type);
    req.set_property(kind.property);
    RequestHelper::sendRequest(msg::REQUEST_LEADER_BOARD, req,
                               {.onView = whileOpen([this](const auto& ranking) { show(ranking); }),
                                .onError = ListPlaceholder::orRetry(node("content"), [this] { ask(); })});
}

void LeaderboardInfoPanel::show(const msg::QueryLeaderBoardResp& ranking) {
    load("leaderboardInforPanel.lyt");
    node<Label>("kindLabel").setText(GetLanByKey(kind.label));
    // UNRANKED is not a place, so it must be tested before placeText.
    node<Label>("myRankLabel").setText(ranking.rank() == rules::UNRANKED ? GetLanByKey("未排名") : placeText(ranking.rank()));
    // Only alliances are capped: 25 entries give 10 rows, 7 give 7. An own rank beyond the cap
    // still appears in the label above.
    int rows =
        type == rules::RANKED_ALLIANCES ? std::min(ranking.leader_boards_size(), ALLIANCES_SHOWN) : ranking.leader_boards_size();
    // The row maker holds its own copy of the answer, since rows can be made after this call has
    // returned.
    node<engine::TableView>("list").setRows(rows, [this, ranking](engine::Node& cell, int row) {
        const auto& entry = ranking.leader_boards(row);
        if (row == ranking.rank()) cell.get<engine::Sprite>("line").setPicture("common_cell_on.png", true);
        // Row 0 takes leaderboardIcon_1.png; row 3 is the first with a written place.
        if (row < MEDALS) cell.get<engine::Sprite>("playerRankIcon").setPicture(fillText("leaderboardIcon_%d.png", row + 1));
        else cell.get<Label>("playerRankLabel").setText(placeText(row));
        cell.get<Label>("playerNameLabel").setText(getAbbr(entry.alliance_abbr()) + entry.name());
        cell.get<Label>("playerDataLabel").setText(statisticText(kind.property, entry.point()));
    });
}
