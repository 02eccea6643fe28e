// The two long lists that the buttons of an event open. Neither sends a request.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/requests/Event.h"
#include "rules/Events.h"

// The prizes for each rank of players or of alliances.
class EventRewardAndRankPanel : public CommonTopPanel {
 public:
    EventRewardAndRankPanel(rules::Event event, rules::EntrantKind entrants);

 private:
    void setup() override;

    const rules::Event event;
    const rules::EntrantKind entrants;
};

// The members of the alliance with their points, in the given order.
class AllianceActorPanel : public CommonTopPanel {
 public:
    explicit AllianceActorPanel(std::vector<msg::EventMember> members);

 private:
    void setup() override;

    const std::vector<msg::EventMember> allianceActors;
};
