/*
 * Keeps one list of entries sorted by priority, and walks it from the back in `update`, so that
 * the highest priority comes first. During the walk the list keeps its length and order: new
 * entries wait in `coming`, and removed ones are just marked. Both are settled after the walk.
 * `Timers` remembers the ids it was given, and removes their entries when it is cleared or
 * destroyed.
 */
#include "game/Core/ScheduleController.h"

#include <algorithm>
#include <utility>

#include "engine/Guard.h"

namespace ScheduleController {

namespace {

struct Entry {
    Id id;
    int priority;
    double interval;
    int repeat;
    CallBack callBack;
    bool force;
    double runTime = 0;
    int executeTimes = 0;
    bool removed = false;
};

struct Service {
    std::vector<Entry> entries, coming;  // `entries`: by rising priority; `coming`: added during a run
    Id last = 0;
    bool running = false, paused = false;

    void insert(Entry entry) {
        // Goes behind entries of equal priority. Since `update` walks backwards, the newest of
        // equals runs first.
        auto at = std::upper_bound(entries.begin(), entries.end(), entry.priority,
                                   [](int p, const Entry& other) { return p < other.priority; });
        entries.insert(at, std::move(entry));
    }
};

Service& service() {
    static auto* it = new Service;  // never destroyed, because some screens remove their timers after main has ended
    return *it;
}

}  // namespace

Id schedule(int priority, double interval, int repeat, CallBack callBack, bool force) {
    Service& s = service();
    Entry entry{++s.last, priority, interval, repeat, std::move(callBack), force};
    if (s.running) s.coming.push_back(std::move(entry));
    else s.insert(std::move(entry));
    return s.last;
}

void unschedule(Id id) {
    Service& s = service();
    auto same = [id](const Entry& entry) { return entry.id == id; };
    std::erase_if(s.coming, same);
    auto found = std::find_if(s.entries.begin(), s.entries.end(), same);
    if (found == s.entries.end()) return;
    // The entry may be the one whose callback is running now: erasing it would destroy that
    // function and shift the entries under the loop in `update`.
    if (s.running) found->removed = true;
    else s.entries.erase(found);
}

void unscheduleAll() {
    Service& s = service();
    s.coming.clear();
    s.paused = false;
    if (s.running) {
        for (Entry& entry : s.entries) entry.removed = true;
    } else {
        s.entries.clear();
    }
}

void pause() { service().paused = true; }
void resume() { service().paused = false; }

void update(double dt) {
    Service& s = service();
    if (s.running) return;  // called again from within a callback
    s.running = true;
    for (size_t i = s.entries.size(); i-- > 0;) {
        Entry& entry = s.entries[i];
        if (entry.removed || (s.paused && !entry.force)) continue;
        entry.runTime += dt;
        if (entry.runTime < entry.interval) continue;
        // Time beyond the interval is dropped: with an interval of 1 and frames of 0.4 seconds,
        // the call comes in the third frame with 1.2, and counting restarts at 0.
        double runTime = std::exchange(entry.runTime, 0);
        int times = ++entry.executeTimes;
        if (entry.repeat > 0 && times >= entry.repeat) entry.removed = true;
        engine::guard(entry.callBack, runTime, dt, times);
    }
    std::erase_if(s.entries, [](const Entry& entry) { return entry.removed; });
    s.running = false;
    for (Entry& entry : std::exchange(s.coming, {})) s.insert(std::move(entry));
}

}  // namespace ScheduleController

ScheduleController::Id Timers::every(double seconds, std::function<void()> action) {
    ids.push_back(
        ScheduleController::schedule(0, seconds, ScheduleController::forever, [action](double, double, int) { action(); }));
    return ids.back();
}

ScheduleController::Id Timers::once(double seconds, std::function<void()> action) {
    ids.push_back(ScheduleController::schedule(0, seconds, 1, [action](double, double, int) { action(); }));
    return ids.back();
}

ScheduleController::Id Timers::atEndOfFrame(std::function<void(double)> action) {
    // Below the 0 that `every` and `once` use, so this runs after them. The interval 0 makes it
    // due in each frame.
    constexpr int LAST = -1;
    ids.push_back(ScheduleController::schedule(LAST, 0, ScheduleController::forever,
                                               [action](double, double seconds, int) { action(seconds); }));
    return ids.back();
}

void Timers::stop(ScheduleController::Id id) {
    ScheduleController::unschedule(id);
    std::erase(ids, id);
}

void Timers::clear() {
    // Ids of finished `once` timers are still listed. `unschedule` finds no entry for them,
    // because each new id is one higher than the last.
    for (auto id : ids) ScheduleController::unschedule(id);
    ids.clear();
}
