#include "game/Data/BlockStateData/JobRequests.h"

#include "game/Core/RewardTip.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/UserData.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/AllianceHelp.h"
#include "proto/requests/Building.h"

using rules::BlockStateConfig;

namespace {

auto whenDone(JobRequests::Step done) {
    return [done = std::move(done)](auto&) {
        if (done) done();
    };
}

void sendSpeedUp(int kind, msg::SpeedUpBuildingReq req, JobRequests::Step pay, JobRequests::Step done) {
    if (!AnyJob::running(kind)) return;
    req.set_user_id(UserData::getUserId());
    req.set_type(kind);
    auto book = [kind, pay](const msg::SpeedUpBuildingResp& resp) {
        if (pay) pay();
        if (AnyJob* job = AnyJob::running(kind)) job->speedUp(resp.speed_up_time());
    };
    RequestHelper::sendRequest(msg::REQUEST_SPEEDUP_BUILDING_ID, req, {.onData = book, .onView = whenDone(done)});
}

}  // namespace

namespace JobRequests {

void applyHelp(int type, Step done) {
    msg::ApplyAllianceHelpReq req;
    req.set_user_id(UserData::getUserId());
    req.set_type(type);
    auto book = [](const msg::ApplyAllianceHelpResp& resp) {
        AllianceHelpHelper::addHelpInfo(resp.help_info());
        RewardTip(17);
        Pushes::tell(CALLBACK_TYPE::TIMELIST_INFO, rules::getHelpedKind(resp.help_info().type()));
    };
    RequestHelper::sendRequest(msg::REQUEST_APPLY_ALLIANCE_HELP, req, {.onData = book, .onView = whenDone(done)});
}

void finishFree(Step done) {
    msg::SpeedUpBuildingReq req;
    req.set_free(true);
    sendSpeedUp(BlockStateConfig::BUILD, req, {}, std::move(done));
}

void speedUp(int kind, int itemId, Step pay, Step done) {
    msg::SpeedUpBuildingReq req;
    req.set_item_id(itemId);
    req.set_item_num(1);
    sendSpeedUp(kind, req, std::move(pay), std::move(done));
}

void finishForGold(int kind, Step pay, Step done) {
    msg::SpeedUpBuildingReq req;
    req.set_instant(true);
    sendSpeedUp(kind, req, std::move(pay), std::move(done));
}

void cancel(int kind, Step refund, Step done) {
    AnyJob* job = AnyJob::running(kind);
    if (!job) return;
    msg::CancelBuildingReq req;
    req.set_user_id(UserData::getUserId());
    req.set_type(kind);
    auto book = [job, kind, refund](const msg::CancelBuildingResp&) {
        if (refund) refund();
        AllianceHelpHelper::removeHelpInfoByType(rules::getHelpType(kind));
        job->clearup();
    };
    job->wait(true);
    RequestHelper::sendRequest(msg::REQUEST_CANCEL_BUILDING_ID, req,
                               {.onData = book, .onView = whenDone(done), .onRollBackData = [job] { job->wait(false); }});
}

}  // namespace JobRequests
