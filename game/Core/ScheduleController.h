// The one timer service. Every timer of every screen and service is an entry here; it runs them once a frame, the higher priority
// first, and can stand still while some of them go on.
//
// Entries may come and go while the timers run: a removed one is not called again, a new one is first called in the next frame.
#pragma once

#include <functional>
#include <vector>

namespace ScheduleController {

// Seconds since the entry's last call, seconds of this frame, and the number of the call, from 1.
using CallBack = std::function<void(double runTime, double dt, int executeTimes)>;
using Id = unsigned;  // never 0

constexpr int forever = 0;

Id schedule(int priority, double interval, int repeat, CallBack callBack, bool force = false);
void unschedule(Id id);  // unknown ids are ignored
void unscheduleAll();    // and go on if paused
void pause();            // all but the forced entries
void resume();
void update(double dt);  // once a frame

}  // namespace ScheduleController

// The timers of a screen or a service: they end with it.
class Timers {
 public:
    Timers() = default;
    Timers(const Timers&) = delete;
    ~Timers() { clear(); }

    ScheduleController::Id every(double seconds, std::function<void()> action);
    ScheduleController::Id once(double seconds, std::function<void()> action);
    ScheduleController::Id atEndOfFrame(std::function<void(double seconds)> action);  // in each, after all other timers
    void stop(ScheduleController::Id id);
    void clear();

 private:
    std::vector<ScheduleController::Id> ids;
};
