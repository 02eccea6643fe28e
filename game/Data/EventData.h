// The events of the kingdom: what runs now and what comes next, one of each kind.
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

// Once a second: ends what is over. True, once, when the next one has begun and the server will tell of it.
bool update(EventKind kind);

}  // namespace EventData
