#include "rules/Jobs.h"

#include "proto/common.pb.h"
#include "rules/Numbers.h"

namespace rules {

TimeLeft blockLeftTime(const msg::BlockState& job, double now) {
    double length = double(job.duration());
    int64_t left = MathFloor(double(job.start_time()) + length - now - double(job.speed_up_time()));
    return {left, length > 0 ? double(left) / length : 0};
}

// Less than a second counts as nothing left, since `blockLeftTime` rounds down.
double getEndTime(const msg::BlockState& job) {
    return double(job.start_time()) + double(job.duration()) - double(job.speed_up_time()) - .99999;
}

}  // namespace rules
