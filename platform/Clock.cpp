#include "platform/Clock.h"

#include <time.h>

#include <optional>

namespace platform {

namespace {
std::optional<double> manual;

// A clock that cannot be set. CLOCK_BOOTTIME also counts while the device sleeps.
#ifdef CLOCK_BOOTTIME
constexpr clockid_t running = CLOCK_BOOTTIME;
#else
constexpr clockid_t running = CLOCK_MONOTONIC;
#endif

double read(clockid_t clock) {
    timespec time{};
    ::clock_gettime(clock, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}
}  // namespace

double Clock::now() {
    if (manual) return *manual;
    static const double begun = read(CLOCK_REALTIME) - read(running);
    return begun + read(running);
}
void Clock::useManualClock(double epoch) { manual = epoch; }
void Clock::advance(double seconds) {
    if (manual) *manual += seconds;
}

}  // namespace platform
