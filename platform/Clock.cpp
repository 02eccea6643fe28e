#include "platform/Clock.h"

#include <chrono>
#include <optional>

namespace platform {

namespace {
std::optional<double> steered;
}

double Clock::now() {
    if (steered) return *steered;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}
void Clock::steer(double epoch) { steered = epoch; }
void Clock::pass(double seconds) {
    if (steered) *steered += seconds;
}

}  // namespace platform
