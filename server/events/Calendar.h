// The times of events. The tables' calendars repeat for ever, also into the past. They have none for solo events: one starts
// each day.
#pragma once

#include <cstdint>

#include "rules/Events.h"

namespace server {

const rules::EventTables& eventTablesOf(int kingdom);
int enemyOf(int kingdom);  // the opponent in kingdom events; has the same calendar

struct EventWindow {
    int eventId = 0;  // 0: none
    int64_t startTime = 0, endTime = 0;
};

struct EventsAround {
    EventWindow last, now, next;  // `last`: the latest one that has ended
};
EventsAround eventsAround(EventKind kind, int kingdom, double time);

}  // namespace server
