#include "game/Data/BlockStateData/TimedJob.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/Guard.h"
#include "game/Buffer/BufferFactory.h"
#include "game/Core/System.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Request/Pushes.h"
#include "proto/common.pb.h"
#include "rules/Numbers.h"

namespace {
std::vector<AnyJob*>& kinds() {
    static std::vector<AnyJob*> all;
    return all;
}
}  // namespace

AnyJob::AnyJob(int kind) : kind(kind) { kinds().push_back(this); }

AnyJob* AnyJob::running(int kind) {
    for (AnyJob* job : kinds())
        if (job->kind == kind && job->blockState()) return job;
    return nullptr;
}

rules::TimeLeft AnyJob::getLeftTime() {
    const msg::BlockState* job = blockState();
    if (!job) return {};
    rules::TimeLeft left = rules::blockLeftTime(*job, System::getEpochTime());
    // The start can be in the future, since it is rounded up and this clock may be behind. Without this limit, a job that
    // was sped up to its end would not end at once.
    int64_t length = rules::MathFloor(double(job->duration()) - double(job->speed_up_time()));
    return {std::min(left.seconds, length), std::min(left.share, 1.)};
}

void AnyJob::speedUp(int64_t seconds) {
    msg::BlockState* job = blockState();
    if (!job) return;
    job->set_speed_up_time(rules::addAmounts(job->speed_up_time(), seconds));
    Pushes::tell(CALLBACK_TYPE::TIMELIST_INFO, kind);
    endAllDue();
}

void AnyJob::changed() {
    endIsHeld = false;
    if (kind == rules::BlockStateConfig::BUILD) BufferFactory::refresh();  // a building gives no buffs while it is demolished
    Pushes::tell(CALLBACK_TYPE::TIMELIST_INFO, kind);
}

// Ends the jobs whose time is up, the earliest first. Adds the city's production up to each end before the job's result changes
// it.
void AnyJob::endAllDue() {
    std::vector<std::pair<double, AnyJob*>> due;
    for (AnyJob* job : kinds())
        if (job->blockState() && !job->endIsHeld && job->isDue()) due.emplace_back(rules::getEndTime(*job->blockState()), job);
    std::ranges::sort(due);
    for (auto [moment, job] : due)
        engine::guard([moment, job] {
            double reached = BuildingResDataHelper::produceUntil(moment);
            job->end();
            BufferFactory::refreshAt(reached);
        });
}
