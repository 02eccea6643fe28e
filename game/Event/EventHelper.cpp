/*
 * Requests the list of events and works out icon and phase from what EventData holds. The answer
 * goes straight into EventData; the queries read it afresh at each call and keep nothing
 * themselves, so they follow both a new list and the clock.
 */
#include "game/Event/EventHelper.h"

#include "game/Core/System.h"
#include "game/Data/EventData.h"
#include "game/Data/LoadFunction.h"
#include "game/Request/RequestHelper.h"
#include "proto/common.pb.h"
#include "proto/requests/Event.h"
#include "rules/IconNames.h"

namespace {

// Ignores the answer it is given, because the list comes by a request of its own.
const LoadFunction events{LoadFunction::EVENTS, [](const msg::SyncDateResp&) { EventHelper::syncEventList(); }, true};

}  // namespace

namespace EventHelper {

void syncEventList() {
    RequestHelper::RetryScope retry;  // repeats a refused request; while the game loads, another scope does so already
    RequestHelper::sendInBackground(msg::REQUEST_EVENT_LIST, {}, {.onData = EventData::syncEventList});
}

rules::Event current(EventKind kind) { return {kind, EventData::get(kind).now.eventId}; }

const char* iconOf(EventKind kind) {
    // The order must match EventKind from KINGDOM_EVENT on, as the difference is the index.
    constexpr const char* icons[] = {"event_kingdom.png", rules::ALLIANCE_EVENT_ICON, rules::SOLO_EVENT_ICON,
                                     rules::HELL_EVENT_ICON};
    return icons[kind - KINGDOM_EVENT];
}

std::optional<Phase> phaseOf(EventKind kind) {
    rules::Event event = current(kind);
    if (!event) return {};
    const EventData::Event& window = EventData::get(kind).now;
    // With a start at 1000 and a preTime of 300, points begin at 1300: at 1100 the phase is
    // preparing with 200 seconds left, and from 1300 on the time left runs to endTime.
    double now = System::getEpochTime(), begins = double(window.startTime + event.row().preTime);
    return now < begins ? Phase{true, begins - now} : Phase{false, double(window.endTime) - now};
}

}  // namespace EventHelper
