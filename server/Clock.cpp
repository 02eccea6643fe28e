/*
 * Adds an offset to a machine time that advances with the boot clock, so setting the clock only
 * recomputes that offset. Once `stopped` has a value, `now` returns it instead.
 */
#include "server/Clock.h"

#include <time.h>

#include <algorithm>

namespace server {

namespace {

double readClock(clockid_t clock) {
    timespec time{};
    ::clock_gettime(clock, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

// Returns the system's time, ignoring changes of its clock since the server's start.
double machine() {
    // Computed once, at the first call, so later jumps of the real-time clock have no effect.
    static const double begun = readClock(CLOCK_REALTIME) - readClock(CLOCK_BOOTTIME);
    return begun + readClock(CLOCK_BOOTTIME);
}

}  // namespace

double Clock::now() const { return stopped ? *stopped : machine() + offset; }

void Clock::set(double epoch) {
    offset = epoch - machine();
    if (stopped) stopped = epoch;
}

void Clock::useManualClock() { stopped = now(); }

void Clock::save(state::World& world) const {
    world.set_moment(now());
    world.set_device(std::max(latest, machine()));
}

void Clock::restore(const state::World& saved) {
    // With a saved device time of 1000 and a moment of 5000, a machine time of 1060 restores 5060,
    // and one of 900 restores 5000.
    latest = saved.device();
    set(saved.moment() + std::max(0., machine() - latest));
}

}  // namespace server
