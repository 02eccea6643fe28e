// The current event of a kind: its rules, the points of the player and the alliance towards the targets, and the prizes of the
// first ranks. The points are loaded once, and again when the player's alliance changes.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "game/Event/EventRows.h"
#include "game/Request/RequestHelper.h"

namespace msg {
class GetEventResp;
}

class EventPanel : public Screen {
 public:
    EventPanel(EventKind kind, std::function<void()> ended);

 private:
    void setup() override;
    void ask(RequestHelper::LoadingMode mode = RequestHelper::HOLD_PAGE);
    void show(const msg::GetEventResp& standing);

    void addKingdoms(const msg::GetEventResp& standing);
    void addStanding(rules::EntrantKind entrants, int level, int64_t points);
    void addRanks(rules::EntrantKind entrants);
    void addMembers(const msg::GetEventResp& standing);
    void add(EventRows::Row row) { node("list").inside().add(std::move(row)); }
    std::string scopeText(rules::EntrantKind entrants) const;
    std::string standingText(rules::EntrantKind entrants) const;
    void refresh() override;

    const EventKind eventKind;
    const rules::Event event;
    const int eventId;
    const std::function<void()> ended;
    int64_t allianceId = 0;
    engine::Node* countdown = nullptr;  // the row with the countdown
};
