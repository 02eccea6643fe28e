/*
 * Shows the kinds of rankings in two tabs, each line with its leader, and opens the full ranking
 * at a tap. A tab is requested when first needed and then kept. The rows come from rankingsOf, and
 * the answer only fills them in, so a ranking without a leader keeps its line. The page is reached
 * through the HUD entry registered at the end.
 */
#include <algorithm>

#include "engine/Tabs.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Common/StatLines.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Leaderboard/LeaderboardInfoPanel.h"
#include "game/Profile/ProfileStats.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Profile.h"

using engine::Label, engine::TableView;

namespace {

// All rankings of players and alliances, each with its leader.
class LeaderboardMainPanel : public CommonTopPanel {
 public:
    LeaderboardMainPanel() : CommonTopPanel("LeaderboardMainPanel", GetLanByKey("排行榜")) {}

 private:
    using Summary = msg::QueryLeaderBoardSummaryResp;

    void setup() override {
        load("leaderboardMainPanel.lyt");
        // Tab 0 gives RANKED_PLAYERS and tab 1 the next value, so the tabs must follow the order
        // of these constants.
        node<engine::Tabs>("tabs").onSelect([this](int index) { switchTab(rules::RANKED_PLAYERS + index); });
        switchTab(rules::RANKED_PLAYERS);
    }

    void switchTab(int type) {
        auto& list = node<TableView>(type == rules::RANKED_PLAYERS ? "players" : "alliances");
        // Rows mean that the tab is already filled. After an error it is still empty, so selecting
        // it again sends a new request, as the retry does.
        if (list.rows()) return;
        msg::QueryLeaderBoardSummaryReq req;
        req.set_type(type);
        auto show = [type, &list](const Summary& summary) {
            // The inner lambda copies the summary, because rows can be made after the answer is
            // gone.
            list.setRows(int(rules::rankingsOf(type).size()), [=](engine::Node& cell, int row) {
                // The rankings are keyed from 1: row 0 shows entry 1.
                showLine(cell, type, rules::rankingsOf(type).at(row + 1), summary);
            });
        };
        RequestHelper::sendRequest(
            msg::REQUEST_LEADER_BOARD_SUMMARY, req,
            {.onView = whileOpen(show), .onError = ListPlaceholder::orRetry(list, [this, type] { switchTab(type); })});
    }

    static void showLine(engine::Node& cell, int type, const rules::Statistic& kind, const Summary& summary) {
        // Matches by property, so the answer may list the rankings in any order or leave some out.
        auto found = std::ranges::find(summary.summaries(), kind.property, &msg::LeaderBoardSummary::property);
        bool isRanked = found != summary.summaries().end();
        // The empty message lets the lines below read a name and points even when there is no
        // leader.
        const auto& first = isRanked ? found->leader_board_info() : msg::LeaderBoardInfo::default_instance();
        cell.get("medal").setVisible(isRanked);
        cell.get<Label>("leaderboardTypeLabel").setText(GetLanByKey(kind.label));
        cell.get<Label>("rankOnePlayerLabel")
            .setText(isRanked ? getAbbr(first.alliance_abbr()) + first.name() : GetLanByKey("暂无排名"));
        showStatValue(cell.get<Label>("rankOneDataLabel"), statisticText(kind.property, first.point()));
        // Copies the type and kind for the later tap; both parameters may be gone by then.
        cell.get<engine::Button>("line").onClick([=] {
            if (isRanked) UIViewLayer::open<LeaderboardInfoPanel>(type, kind);
            else commonDialog2(GetLanByKey("提示"), GetLanByKey("暂无排名"));
        });
    }
};

// Created during static initialization, which makes the entry known without a call from elsewhere.
// The level and the number in the refusal text are separate and must be changed together.
const HudEntry::Registration entry{{.name = "ranking",
                                    .open = [] { UIViewLayer::open<LeaderboardMainPanel>(); },
                                    .level = 5,
                                    .refusal = "指挥中心到达5级才能解锁排行榜系统"}};

}  // namespace
