// The events of the kingdom: of each kind, the current and the next one.
#pragma once

#include <cstdint>

#include "rules/Events.h"

namespace msg {
class GetEventListResp;
}

enum EventStatus : int { NO_EVENT_DATA = -1, NO_EVENT, HAVE_EVENT };

namespace EventData {

struct Event {
    int eventId = 0;  // 0: none
    int64_t startTime = 0, endTime = 0;
};
struct Info {
    Event now, next;
    EventStatus status = NO_EVENT_DATA;
};

void syncEventList(const msg::GetEventListResp& events);
const Info& get(EventKind kind);
int enemyKingdomId();

// Call it every second. Clears an event that is over. Returns true, once, when the next one has begun and the server lists it.
bool update(EventKind kind);

}  // namespace EventData
