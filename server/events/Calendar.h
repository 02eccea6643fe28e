// Which event is on when. The calendars of the tables repeat themselves for ever, in both directions; solo events have none
// there, and follow one another daily.
#pragma once

#include <cstdint>

#include "rules/Events.h"

namespace server {

const rules::EventTables& eventTablesOf(int kingdom);
int enemyOf(int kingdom);  // in kingdom events: one that has the same calendar

struct EventWindow {
    int eventId = 0;  // 0: none
    int64_t startTime = 0, endTime = 0;
};

struct EventsAround {
    EventWindow last, now, next;  // `last` has ended
};
EventsAround eventsAround(EventKind kind, int kingdom, double time);

}  // namespace server
