// What time it is in the world. It goes on evenly, whatever somebody does to the clock of this machine meanwhile. Between two
// runs of the server it goes on by as much as the machine's clock has gained over the latest time that it ever showed: a clock
// that was wrong once neither stops the world nor lets the same hours pass twice.
#pragma once

#include <optional>

#include "state.pb.h"

namespace server {

class Clock {
 public:
    double now() const;  // seconds since the epoch
    void set(double epoch);
    void useManualClock();  // stands still from now on, and moves by `set` alone

    void save(state::World& world) const;
    void restore(const state::World& saved);

 private:
    double offset = 0;  // of the machine's clock
    double latest = 0;  // that the machine's clock has ever shown
    std::optional<double> stopped;
};

}  // namespace server
