// The server's clock. While the server runs, changes of the system's clock do not affect it. While the server is stopped, it goes
// on by as much as the system's clock advances beyond its latest known time, so that a wrong system clock neither stops the world
// nor repeats hours.
#pragma once

#include <optional>

#include "state.pb.h"

namespace server {

class Clock {
 public:
    double now() const;  // seconds since the epoch
    void set(double epoch);
    void useManualClock();  // stops the clock: only `set` moves it

    void save(state::World& world) const;
    void restore(const state::World& saved);

 private:
    double offset = 0;  // this clock minus the system's, in seconds
    double latest = 0;  // the latest time that the system's clock had shown before this start
    std::optional<double> stopped;
};

}  // namespace server
