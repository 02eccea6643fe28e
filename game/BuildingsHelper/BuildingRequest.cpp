/*
 * Sends the requests that build, upgrade, demolish or cancel, and books their results into the
 * player's data, the build queue and the city. The functions of Operation fill a request with
 * requestFor and hand it to send with a booking function: begin, raiseAtOnce or beginDemolition.
 * The booking function runs as the data part of the answer, the caller's callback as its view
 * part. Cancelling takes another path: JobRequests sends it, and giveUp works out the consequences
 * from the job that BuildingState holds.
 */
#include "game/BuildingsHelper/BuildingRequest.h"

#include "game/ClientLog/LogProxy.h"
#include "game/Core/AudioProxy.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/NewbieGuide.h"
#include "game/Data/UserData.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Request/RequestHelper.h"
#include "proto/building.pb.h"
#include "proto/requests/Building.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"

using rules::BUILD_STATUS;

namespace {

// On an occupied slot the building names its own id and kind. On an empty one the id is 0 and the
// kind stays unset, so build has to add it.
msg::UpgradeBuildingReq requestFor(int posId) {
    msg::UpgradeBuildingReq req;
    req.set_id(UserData::getUserId());
    req.set_pos_id(posId);
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    req.set_build_id(building ? building->id() : 0);
    if (building) req.set_build_config_id(building->config_id());
    return req;
}

void send(const msg::UpgradeBuildingReq& req, std::function<void(const msg::UpgradeBuildingResp&)> book, Operation::Done done) {
    auto check = [book](const msg::UpgradeBuildingResp& resp) {
        // An answer without the building leaves open what has happened: reload the data, and charge nothing.
        resp.has_building() ? book(resp) : RequestHelper::syncGameData();
    };
    // done runs before the guide goes on, so the guide continues after whatever the caller does
    // there, such as closing the page.
    auto show = atAnyTime([done](const msg::UpgradeBuildingResp&) {
        done();
        GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
    });
    RequestHelper::sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, req, {.onData = check, .onView = show});
}

// The time left is read from BuildingState, so begin has to sync that state before it logs.
void logLevel(int kind, int level) {
    LogProxy::sendLog(LogProxy::BUILD,
                      {{"building_name", kind}, {"build_level", level}, {"endtime_up", BuildingState.getLeftTime().seconds}});
}

// While the job runs, the record keeps its old level; cost and log belong to the next one. A
// building at level 4 is charged for level 5. The share of -1 takes the whole cost away, where
// giveUp passes the share that comes back.
void begin(const msg::UpgradeBuildingResp& resp) {
    const auto& building = resp.building();
    BuildingDataHelper::setBuildingData(building);
    BuildingState.sync(resp.building_state());
    BuildingDataHelper::syncResData(building.config_id(), building.level() + 1, -1);
    logLevel(building.config_id(), building.level() + 1);
}

// The record in the answer still has the old level, so a copy is raised and stored. No job is
// booked here, since the upgrade is complete at once.
void raiseAtOnce(const msg::UpgradeBuildingResp& resp) {
    msg::BuildingRecord building = resp.building();
    int kind = building.config_id(), level = building.level() + 1;
    // The answer's gold amount counts; the price worked out here only stands in when the answer
    // has none.
    int64_t gold = resp.has_gold() ? resp.gold() : BuildingDataHelper::getInstantPrice(kind, level);
    building.set_level(level);
    BuildingDataHelper::setBuildingData(building);
    BuildingDataHelper::syncResData(kind, level, -1, gold);
    Hooks::changeSurface(building.pos_id(), kind, level, BUILD_STATUS::BUILDING_NORMAL);
    AudioProxy::playEffect(AudioConfig::instantBuilding);
    logLevel(kind, level);
    if (kind != rules::BUILDING_ID_STRONG_HOLD) return;
    syncUserRes(level);
    Hooks::cityLevelUp(level);
}

// Books no cost and writes no log. The building stays in the data until the demolition is over.
void beginDemolition(const msg::UpgradeBuildingResp& resp) {
    const auto& building = resp.building();
    BuildingDataHelper::setBuildingData(building);
    BuildingState.sync(resp.building_state());
}

// Applies a cancelled job. A new building disappears, and a part of its cost comes back. The refund of an upgrade comes by a
// push.
void giveUp() {
    const auto* job = BuildingState.getInfo();
    const auto* found = job ? BuildingDataHelper::getBuildingByPosId(job->pos_id()) : nullptr;
    if (!found) return;
    // The values are copied first, because the record behind `found` is removed below in the case
    // of a new building.
    int kind = found->config_id(), level = found->level(), posId = found->pos_id(), state = job->state();
    if (state == BUILD_STATUS::BUILDING_BUILDING) {
        // The cost was charged for the level being built, one above the stored level, so the
        // refund is based on the same level.
        BuildingDataHelper::syncResData(kind, level + 1, rules::constantShare(rules::Constant::cancelBuilding));
        BuildingDataHelper::updateBuildingInfo(posId, nullptr);
        Hooks::removeSurface(posId, kind);
    } else {
        // The stored level was not raised when the job began, so only the look of the building has
        // to go back.
        Hooks::changeSurface(posId, kind, level, BUILD_STATUS::BUILDING_NORMAL);
    }
    AudioProxy::playEffect(AudioConfig::instantBuilding);
    if (state != BUILD_STATUS::BUILDING_DECONSTRUCT)
        LogProxy::sendLog(LogProxy::BUILD_CANCEL, {{"build_cancel", 1}, {"building_name", kind}, {"build_level", level}});
}

}  // namespace

namespace Operation {

void build(int kind, int posId, Done done) {
    auto req = requestFor(posId);
    req.set_build_config_id(kind);
    send(req, begin, std::move(done));
}

void upgrade(int posId, Done done) { send(requestFor(posId), begin, std::move(done)); }

void upgradeByMoney(int posId, Done done) {
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    // At level 6 this is the price of level 7. A price of 0 leads to the ordinary upgrade below.
    int64_t price = building ? BuildingDataHelper::getInstantPrice(building->config_id(), building->level() + 1) : 0;
    // A job that is short enough to be finished for free is started and then finished, as the player could do by hand.
    if (!price) return upgrade(posId, atAnyTime([done] { JobRequests::finishFree(done); }));
    auto req = requestFor(posId);
    req.set_instant(true);
    req.set_gold(price);
    send(req, raiseAtOnce, std::move(done));
}

void destruct(int posId, Done done) {
    auto req = requestFor(posId);
    req.set_deconstruct(true);
    send(req, beginDemolition, std::move(done));
}

// giveUp gets no answer passed to it; it reads the job from BuildingState, which must still hold
// it at that moment.
void stop(Done done) { JobRequests::cancel(rules::BlockStateConfig::BUILD, giveUp, std::move(done)); }

}  // namespace Operation
