// Runs all timers of all screens and services, once a frame, those with a higher priority first. While it is paused, only entries
// with `force` run.
//
// Callbacks may add and remove entries. A removed one is not called again; a new one starts in the next frame.
#pragma once

#include <functional>
#include <vector>

namespace ScheduleController {

// `runTime`: seconds counted since the entry was added or last called; `dt`: seconds of this frame; `executeTimes`: number of
// this call, from 1.
using CallBack = std::function<void(double runTime, double dt, int executeTimes)>;
using Id = unsigned;  // never 0

constexpr int forever = 0;

Id schedule(int priority, double interval, int repeat, CallBack callBack, bool force = false);
void unschedule(Id id);  // unknown ids are ignored
void unscheduleAll();    // also ends a pause
void pause();            // stops all entries except those with `force`
void resume();
void update(double dt);  // once a frame

}  // namespace ScheduleController

// The timers of a screen or a service, which end with this object.
class Timers {
 public:
    Timers() = default;
    Timers(const Timers&) = delete;
    ~Timers() { clear(); }

    ScheduleController::Id every(double seconds, std::function<void()> action);
    ScheduleController::Id once(double seconds, std::function<void()> action);
    ScheduleController::Id atEndOfFrame(std::function<void(double seconds)> action);  // in every frame, after all other timers
    void stop(ScheduleController::Id id);
    void clear();

 private:
    std::vector<ScheduleController::Id> ids;
};
