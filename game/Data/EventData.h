// The events of the kingdom: what runs now and what comes next, one of each kind.
#pragma once

#include <cstdint>

namespace msg {
class GetEventListResp;
}

enum EventKind : int { KINGDOM_EVENT = 1, ALLIANCE_EVENT, SOLO_EVENT, HELL_EVENT };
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

// Once a second: ends what is over, and asks for the events anew when the next one has begun. True when it has begun just now.
bool update(EventKind kind);

}  // namespace EventData
