#include "game/Data/EventData.h"

#include <map>

#include "game/Core/State.h"
#include "game/Core/System.h"
#include "proto/requests/Event.h"

namespace {

struct Events {
    std::map<int, EventData::Info> kinds;
    std::map<int, int64_t> asked;  // by kind: the start time of the event that `update` has reported
    int enemyKingdomId = 0;
};
Loaded<Events> events;

constexpr int SERVER_NEEDS = 3;  // seconds until the server surely lists an event that has begun

EventData::Event read(const msg::EventWindow& window) { return {window.event_id(), window.start_time(), window.end_time()}; }

}  // namespace

namespace EventData {

void syncEventList(const msg::GetEventListResp& list) {
    auto set = [](EventKind kind, const msg::EventWindow& now, const msg::EventWindow& next) {
        events->kinds[kind] = {read(now), read(next), now.event_id() ? HAVE_EVENT : NO_EVENT};
    };
    set(KINGDOM_EVENT, list.kingdom_event(), list.next_kingdom_event());
    set(ALLIANCE_EVENT, list.alliance_event(), list.next_alliance_event());
    set(SOLO_EVENT, list.solo_event(), list.next_solo_event());
    set(HELL_EVENT, list.hell_event(), list.next_hell_event());
    events->enemyKingdomId = list.enemy_kingdom_id();
}

const Info& get(EventKind kind) { return events->kinds[kind]; }
int enemyKingdomId() { return events->enemyKingdomId; }

bool update(EventKind kind) {
    Info& info = events->kinds[kind];
    auto now = int64_t(System::getEpochTime());
    if (info.now.eventId && info.now.endTime <= now) {
        info.now.eventId = 0;
        info.status = NO_EVENT;
    }
    // Also true if the next event has already ended, such as while the device was asleep.
    bool begun = !info.now.eventId && info.next.eventId && now >= info.next.startTime + SERVER_NEEDS;
    if (!begun || events->asked[kind] == info.next.startTime) return false;
    events->asked[kind] = info.next.startTime;
    return true;
}

}  // namespace EventData
