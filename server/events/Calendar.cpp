/*
 * Works out which event of a kind has last ended, is running now or comes next, for a kingdom and
 * a moment. A lookup turns the kingdom into the name of its set of tables, takes the windows from
 * those tables or from a fixed rotation, and wraps them in a Calendar that repeats them without
 * end. Tables and calendars are built on first use and then kept in static maps, so later calls
 * only do arithmetic.
 */
#include "server/events/Calendar.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "rules/Dates.h"
#include "rules/Kingdoms.h"

namespace server {

namespace {

constexpr int64_t MINUTE = 60, WEEK = 7 * rules::DAY;
constexpr const char* USUAL_TABLES = "eventConfig_1";

// Event times in order, which repeat after `period` seconds.
struct Calendar {
    std::vector<EventWindow> windows;
    int64_t period = 0;

    // The period is the span from the first start to the last end, rounded up to whole units. The
    // nine solo windows span 9 days less 30 minutes, which gives 9 days. Without windows it stays
    // 0, and around() then finds nothing instead of dividing by zero.
    Calendar(std::vector<EventWindow> all, int64_t unit) : windows(std::move(all)) {
        if (!windows.empty()) period = (windows.back().endTime - windows.front().startTime + unit - 1) / unit * unit;
    }

    EventsAround around(int64_t time) const {
        EventsAround found;
        if (!period) return found;
        // floor, unlike integer division, also rounds down for times before the first window: half
        // a period earlier is turn -1, not 0.
        auto turn = int64_t(std::floor(double(time - windows.front().startTime) / double(period)));
        // The turn before supplies `last` early in a turn, and the turn after supplies `next` once
        // the final window has begun.
        for (int64_t shift : {(turn - 1) * period, turn * period, (turn + 1) * period}) {
            for (const EventWindow& first : windows) {
                EventWindow window{first.eventId, first.startTime + shift, first.endTime + shift};
                // A window's end is exclusive and its start inclusive.
                if (window.endTime <= time) found.last = window;
                else if (window.startTime <= time) found.now = window;
                else found.next = window;
                if (found.next.eventId) return found;
            }
        }
        return found;
    }
};

// Keeps the order of the table without sorting, so the rows must be in order of time for Calendar
// to work.
std::vector<EventWindow> windowsOf(const rules::Table<rules::EventDate>& dates) {
    std::vector<EventWindow> windows;
    for (const auto& [key, date] : dates)
        windows.push_back({date.event, rules::dateToSecond(date.startTime), rules::dateToSecond(date.endTime)});
    return windows;
}

std::vector<EventWindow> soloWindows() {
    constexpr int turns[] = {2, 5, 9, 3, 8, 4, 6, 7, 1};
    constexpr int64_t PAUSE = 30 * MINUTE;
    std::vector<EventWindow> windows;
    for (int64_t start = rules::dateToSecond("2016-06-04 00:00:00"); int id : turns) {
        windows.push_back({id, start, start + rules::DAY - PAUSE});
        start += rules::DAY;
    }
    return windows;
}

const rules::EventTables& tablesNamed(const std::string& name) {
    static std::map<std::string, rules::EventTables> variants;
    return variants.try_emplace(name, ("Configure/config_gp/" + name).c_str()).first->second;
}

std::string variantOf(int kingdom) {
    const auto* nation = rules::nationConfig.find(kingdom);
    return nation ? nation->event : USUAL_TABLES;
}

Calendar calendarOf(EventKind kind, const rules::EventTables& tables) {
    switch (kind) {
        case KINGDOM_EVENT:
            // A set without kingdom events of its own borrows the usual ones.
            return {windowsOf((tables.currentKingdomEvent.size() ? tables : tablesNamed(USUAL_TABLES)).currentKingdomEvent),
                    WEEK};
        case ALLIANCE_EVENT:
            return {windowsOf(tables.currentAllianceEvent), rules::DAY};
        case SOLO_EVENT:
            return {soloWindows(), rules::DAY};
        default:
            return {windowsOf(rules::currentHellEvent), rules::DAY};
    }
}

}  // namespace

const rules::EventTables& eventTablesOf(int kingdom) { return tablesNamed(variantOf(kingdom)); }

int enemyOf(int kingdom) {
    std::vector<int> alike;
    for (const auto& [id, nation] : rules::nationConfig)
        if (nation.event == variantOf(kingdom)) alike.push_back(id);
    // Flipping the lowest bit pairs neighbours in the list: 0 with 1, 2 with 3. In a list of
    // three, index 2 would get 3, which is out of range, so it gets the first kingdom.
    size_t partner = size_t(std::ranges::find(alike, kingdom) - alike.begin()) ^ 1;
    return partner < alike.size() ? alike[partner] : alike.front();
}

EventsAround eventsAround(EventKind kind, int kingdom, double time) {
    static std::map<std::pair<EventKind, std::string>, Calendar> calendars;
    auto key = std::pair(kind, variantOf(kingdom));
    auto found = calendars.find(key);
    if (found == calendars.end()) found = calendars.emplace(key, calendarOf(kind, eventTablesOf(kingdom))).first;
    return found->second.around(int64_t(time));
}

}  // namespace server
