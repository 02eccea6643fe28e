/*
 * Fills two list pages that share the layout eventRewardAndRankPanel.lyt: a caption above a table
 * whose rows are built by EventRows from a row index. Both pages take their data in the
 * constructor and keep it const, so the row callbacks, which capture `this`, read the same data
 * for as long as the page lives.
 */
#include "game/Event/EventListPanels.h"

#include "engine/TableView.h"
#include "game/Core/CCTranslater.h"
#include "game/Event/EventRows.h"
#include "proto/requests/Event.h"

using engine::Label, engine::TableView;

EventRewardAndRankPanel::EventRewardAndRankPanel(rules::Event event, rules::EntrantKind entrants)
    : CommonTopPanel("EventRewardAndRankPanel", GetLanByKey("活动")), event(event), entrants(entrants) {}

void EventRewardAndRankPanel::setup() {
    load("eventRewardAndRankPanel.lyt");
    node<Label>("tipLabel").setText(GetLanByKey("排行奖励"));
    // Rows count from 0 but ranks from 1, so row 0 shows the description and prize of rank 1.
    node<TableView>("rewardAndRankScrollview").setRows(event.ranks(entrants), [this](int row) {
        return EventRows::prize(entrants, GetLanByKey(event.rankDesc(row + 1)), event.prizeOfRank(entrants, row + 1));
    });
}

AllianceActorPanel::AllianceActorPanel(std::vector<msg::EventMember> members)
    : CommonTopPanel("AllianceActorPanel", GetLanByKey("活动")), allianceActors(std::move(members)) {}

void AllianceActorPanel::setup() {
    load("eventRewardAndRankPanel.lyt");
    node<Label>("tipLabel").setText(GetLanByKey("活动参与"));
    node<TableView>("rewardAndRankScrollview").setRows(int(allianceActors.size()), [this](int row) {
        return EventRows::member(allianceActors[row]);
    });
}
