/*
 * Sends the requests that shorten, finish or cancel a running job or ask the alliance for help,
 * and applies the answers to the player's data. finish(), finishFree() and speedUp() share
 * sendSpeedUp(), whose answer goes to AnyJob::speedUp(), which can end the job at once. cancel()
 * goes its own way and holds the job's end while its request is pending.
 */
#include "game/Data/BlockStateData/JobRequests.h"

#include <algorithm>

#include "game/Core/RewardTip.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/UserData.h"
#include "game/Data/VIPHelper.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/AllianceHelp.h"
#include "proto/requests/Building.h"
#include "rules/Results.h"
#include "rules/Vip.h"

using rules::BlockStateConfig;

namespace JobRequests {

int64_t priceOf(int kind, double seconds) { return rules::getFinishPrice(kind, seconds, VIPHelper::activeLevel()); }

// Counts at least one second, since `getLeftTime` is 0 in the last second of a job.
int64_t priceOfRest(int kind) {
    AnyJob* job = AnyJob::running(kind);
    return job ? priceOf(kind, double(std::max<int64_t>(1, job->getLeftTime().seconds))) : 0;
}

// Needs the test for a running job, since priceOfRest() is 0 without one as well.
bool isFree(int kind) { return AnyJob::running(kind) && !priceOfRest(kind); }

}  // namespace JobRequests

namespace {

void sendSpeedUp(int kind, msg::SpeedUpBuildingReq req, JobRequests::Done done, const ItemCost& item = {},
                 std::function<void()> used = {}) {
    AnyJob* job = AnyJob::running(kind);
    // A job that is due ends by itself, so nothing is sent and `done` is not called.
    if (!job || job->isDue()) return;
    req.set_user_id(UserData::getUserId());
    req.set_type(kind);
    // Looks the job up again by its kind, as it may have ended before the answer comes. The item
    // and the gold are settled first, because speedUp() can apply the job's result at once.
    auto apply = [kind, used, instant = req.instant()](const msg::SpeedUpBuildingResp& resp) {
        if (used) used();
        // If the answer gives no gold amount, the price of the seconds it skipped is taken
        // instead.
        if (instant)
            UserData::increaseGold(-(resp.has_gold() ? resp.gold() : JobRequests::priceOf(kind, double(resp.speed_up_time()))));
        if (AnyJob* job = AnyJob::running(kind)) job->speedUp(resp.speed_up_time());
    };
    // A free request that comes too late is no error: the job has ended by itself.
    auto isOver = [free = req.free()](int result) { return free && result == rules::noJobRuns; };
    RequestHelper::sendRequest(msg::REQUEST_SPEEDUP_BUILDING_ID, req,
                               {.costs = item, .onData = apply, .onView = done, .isHandled = isOver});
}

}  // namespace

namespace JobRequests {

void applyHelp(int type, Done done) {
    msg::ApplyAllianceHelpReq req;
    req.set_user_id(UserData::getUserId());
    req.set_type(type);
    auto apply = [](const msg::ApplyAllianceHelpResp& resp) {
        AllianceHelpHelper::addHelpInfo(resp.help_info());
        RewardTip(rules::Notice::helpAskedFor);
        // The job's own record has not changed, so its listeners must be told here that help was
        // asked for.
        Pushes::tell(CALLBACK_TYPE::TIMELIST_INFO, rules::getHelpedKind(resp.help_info().type()));
    };
    RequestHelper::sendRequest(msg::REQUEST_APPLY_ALLIANCE_HELP, req, {.onData = apply, .onView = done});
}

void finishFree(Done done) {
    msg::SpeedUpBuildingReq req;
    req.set_free(true);
    sendSpeedUp(BlockStateConfig::BUILD, req, std::move(done));
}

void finish(int kind, Done done) {
    if (isFree(kind)) return finishFree(std::move(done));
    msg::SpeedUpBuildingReq req;
    req.set_instant(true);
    sendSpeedUp(kind, req, std::move(done));
}

void speedUp(int kind, const ItemCost& item, std::function<void()> used, Done done) {
    // On this path the item is not spent and `used` is not called.
    if (isFree(kind)) return finishFree(std::move(done));
    msg::SpeedUpBuildingReq req;
    req.set_item_id(item.itemId);
    req.set_item_num(1);
    sendSpeedUp(kind, req, std::move(done), item, std::move(used));
}

void cancel(int kind, std::function<void()> refund, Done done) {
    AnyJob* job = AnyJob::running(kind);
    if (!job) return;
    msg::CancelBuildingReq req;
    req.set_user_id(UserData::getUserId());
    req.set_type(kind);
    auto apply = [job, kind, refund](const msg::CancelBuildingResp&) {
        if (refund) refund();
        AllianceHelpHelper::removeHelpInfoByType(rules::getHelpType(kind));
        job->clearup();
    };
    // Otherwise the job could end while the request is pending, and the player would get both its
    // result and the refund. A rollback lifts the hold, and clearup() does so after success.
    job->holdEnd(true);
    RequestHelper::sendRequest(msg::REQUEST_CANCEL_BUILDING_ID, req,
                               {.onData = apply, .onView = done, .onRollBackData = [job] { job->holdEnd(false); }});
}

}  // namespace JobRequests
