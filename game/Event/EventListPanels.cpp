#include "game/Event/EventListPanels.h"

#include "engine/TableView.h"
#include "game/Core/CCTranslater.h"
#include "game/Event/EventRows.h"
#include "proto/requests/Event.h"

using engine::Label, engine::TableView;

EventRewardAndRankPanel::EventRewardAndRankPanel(rules::Event event, rules::Side side)
    : CommonTopPanel("EventRewardAndRankPanel", GetLanByKey("活动")), event(event), side(side) {}

void EventRewardAndRankPanel::setup() {
    load("eventRewardAndRankPanel.lyt");
    node<Label>("tipLabel").setText(GetLanByKey("排行奖励"));
    node<TableView>("rewardAndRankScrollview").setRows(event.ranks(side), [this](int row) {
        return EventRows::prize(side, GetLanByKey(event.rankDesc(row + 1)), event.prizeOfRank(side, row + 1));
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
