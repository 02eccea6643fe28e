// The two long lists behind the buttons of an event. Neither asks the server for anything.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/requests/Event.h"
#include "rules/Events.h"

// What each rank of players, or of alliances, wins.
class EventRewardAndRankPanel : public CommonTopPanel {
 public:
    EventRewardAndRankPanel(rules::Event event, rules::EntrantKind entrants);

 private:
    void setup() override;

    const rules::Event event;
    const rules::EntrantKind entrants;
};

// The members of the alliance with their points, in the order in which they are given.
class AllianceActorPanel : public CommonTopPanel {
 public:
    explicit AllianceActorPanel(std::vector<msg::EventMember> members);

 private:
    void setup() override;

    const std::vector<msg::EventMember> allianceActors;
};
