/*
 * Sends the player's orders for troops, traps and wounded units, and books the results in the
 * client's own data. Each order fills a request and hands `send` a function that applies the
 * response, so stocks and resources change only when an answer arrives. Cancellations go through
 * `JobRequests` instead, with a refund function that reads the job from its block state. Costs and
 * refunds use the same `syncResData` helpers: a factor of -1 pays, and a share from the constants
 * gives back.
 */
#include "game/Buildings/TroopRequest.h"

#include <vector>

#include "game/ClientLog/LogProxy.h"
#include "game/Core/AudioProxy.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Troops.h"
#include "proto/troops.pb.h"
#include "rules/Constants.h"
#include "rules/Numbers.h"
#include "rules/Results.h"

using rules::BlockStateConfig, rules::BUILDING_ID_ARMS_FACTORY, rules::BUILDING_ID_WALL, rules::Constant;
using Units = std::vector<rules::Amount>;

namespace {

// `book` receives the response and changes the data, while `done` is the caller's callback for its
// view. Without `wording`, no error text is replaced.
template <class Req, class Resp, class Book>
void send(msg::Request<Req, Resp> request, Req req, Book book, TroopRequest::Done done, RequestHelper::Wording wording = {}) {
    RequestHelper::sendRequest(request, fromPlayer(std::move(req)),
                               {.onData = book, .onView = done, .wording = std::move(wording)});
}

// Payment, refund and log entry of a repair all use this list, so they agree on the units.
Units unitsOf(const msg::HospitalBlockState& job) {
    Units units;
    for (const auto& unit : job.current_heal_unit()) units.push_back({unit.id(), unit.number()});
    return units;
}

void troopsBegun(const msg::TrainingTroopResp& resp) {
    const auto& job = resp.training_state();
    // A response without a troop type starts no job, so nothing is paid or logged.
    if (!job.troop_type()) return;
    TroopTrapData::syncResData(job.troop_type(), job.troop_num(), BUILDING_ID_ARMS_FACTORY, -1);
    // This has to come before the log entry, which reads the remaining time from `TrainingState`.
    TrainingState.sync(job);
    AudioProxy::playEffect(AudioConfig::troopTraining);
    LogProxy::sendLog(LogProxy::TROOP, {{"troop_name", Units{{job.troop_type(), job.troop_num()}}},
                                        {"endtime_up", TrainingState.getLeftTime().seconds}});
}

// Works as `troopsBegun` does, but with the trap's own fields and state, and with the wall as the
// building whose costs apply.
void trapsBegun(const msg::TrainingTrapResp& resp) {
    const auto& job = resp.training_state();
    if (!job.trap_type()) return;
    TroopTrapData::syncResData(job.trap_type(), job.trap_num(), BUILDING_ID_WALL, -1);
    TrainingTrapState.sync(job);
    AudioProxy::playEffect(AudioConfig::trapBuilding);
    LogProxy::sendLog(LogProxy::TRAP, {{"trap_name", Units{{job.trap_type(), job.trap_num()}}},
                                       {"endtime_up", TrainingTrapState.getLeftTime().seconds}});
}

// Needs the job to be still in `TrainingState`, because type, number and remaining time are read
// from there. Without a job nothing is given back.
void refundTroops() {
    const auto* job = TrainingState.getInfo();
    if (!job) return;
    TroopTrapData::syncResData(job->troop_type(), job->troop_num(), BUILDING_ID_ARMS_FACTORY,
                               constantShare(Constant::cancelTroop));
    LogProxy::sendLog(LogProxy::TROOP_CANCEL, {{"troop_cancel", 1},
                                               {"troop_name", Units{{job->troop_type(), job->troop_num()}}},
                                               {"endtime_up", TrainingState.getLeftTime().seconds}});
}

void refundTraps() {
    const auto* job = TrainingTrapState.getInfo();
    if (!job) return;
    TroopTrapData::syncResData(job->trap_type(), job->trap_num(), BUILDING_ID_WALL, constantShare(Constant::cancelTrap));
    LogProxy::sendLog(LogProxy::TRAP_CANCEL, {{"trap_cancel", 1}, {"trap_name", Units{{job->trap_type(), job->trap_num()}}}});
}

void refundRepair() {
    const auto* job = HealingState.getInfo();
    if (!job) return;
    // Repairs use the same refund share as troops. This helper takes the factor first and then the
    // whole list of units.
    HospitalDataHelper::syncResData(constantShare(Constant::cancelTroop), unitsOf(*job));
    LogProxy::sendLog(LogProxy::REPAIR_CANCEL, {{"repair_cancel", 1}, {"troop_repair", unitsOf(*job)}});
}

// Fits the requests that have `troop_type` and `num`. The one for dismissing traps is among them,
// but the one for training traps names its field `trap_type` and is filled by hand in `train`.
template <class Req>
Req batch(int type, int64_t num) {
    Req req;
    req.set_troop_type(type);
    req.set_num(num);
    return req;
}

// Appends one entry to the request. The type of `req` is left open because both the repair and the
// scrapping of wounded units use it.
void addUnit(auto& req, int type, int64_t num) {
    msg::HealUnit& unit = *req.add_heal_unit();
    unit.set_id(type);
    unit.set_number(num);
}

}  // namespace

namespace TroopRequest {

void train(int building, int type, int64_t num, Done done) {
    // Every building other than the wall is taken to train troops.
    if (building != BUILDING_ID_WALL)
        return send(msg::REQUEST_TRAINING_TROOP_ID, batch<msg::TrainingTroopReq>(type, num), troopsBegun, done);
    msg::TrainingTrapReq req;
    req.set_trap_type(type);
    req.set_num(num);
    send(msg::REQUEST_TRAINING_TRAP_ID, req, trapsBegun, done);
}

void cancelTraining(int building) {
    return building == BUILDING_ID_WALL ? JobRequests::cancel(BlockStateConfig::CONSTRUCTING_TRAPS, refundTraps)
                                        : JobRequests::cancel(BlockStateConfig::TRAINING_TROOPS, refundTroops);
}

void dismiss(int building, int type, int64_t num, Done done) {
    // Replaces the usual texts, which say where to get more units: the player wants to dismiss some.
    const RequestHelper::Wording tooMany{{rules::tooFewTroops, "您已经没有这么多单位了"},
                                         {rules::tooFewTraps, "您已经没有这么多单位了"}};
    if (building == BUILDING_ID_ARMS_FACTORY) {
        // The number is negated, so dismissing 30 units books a change of -30. The lambda copies
        // its values because it runs after this function has returned.
        auto book = [=](auto&) { TroopTrapData::increaseTroopInfo(type, -num); };
        return send(msg::REQUEST_DISMISS_TROOP, batch<msg::DismissTroopReq>(type, num), book, done, tooMany);
    }
    if (building == BUILDING_ID_WALL) {
        auto book = [=](auto&) { TroopTrapData::increaseTrapInfo(type, -num); };
        return send(msg::REQUEST_DISMISS_TRAP, batch<msg::DismissTrapReq>(type, num), book, done, tooMany);
    }
    // What is neither the war factory nor the wall is handled as wounded units.
    msg::HospitalDestroyTroopRequest req;
    addUnit(req, type, num);
    // Here the number stays positive and the sign is a separate argument.
    send(
        msg::REQUEST_DISMISS_WOUND, req, [=](auto&) { HospitalDataHelper::increaseHealUnitList(type, num, -1); }, done, tooMany);
}

int64_t getRepairPrice() { return JobRequests::priceOf(BlockStateConfig::HOSPITAL, HospitalDataHelper::getHealTime()); }

void repair(bool instant, Done done) {
    msg::HospitalHealRequest req;
    // Kinds with nothing selected are left out of the request.
    for (const auto& row : HospitalDataHelper::getWounded())
        if (row.healNum > 0) addUnit(req, row.troopType, row.healNum);
    req.set_moneyflag(instant);
    // Price and `atOnce` are worked out before sending, as the selection they depend on may be
    // different when the answer arrives.
    int64_t price = instant ? getRepairPrice() : 0;
    if (instant) req.set_gold(price);
    bool atOnce = instant || HospitalDataHelper::getHealTime() <= 0;  // for gold, or because these units need no time
    auto book = [atOnce, price](const msg::HospitalHealResponse& resp) {
        // Without a job in the response nothing is booked: no payment, and the selection stays.
        if (!resp.has_hospital_block_state()) return;
        const auto& job = resp.hospital_block_state();
        HospitalDataHelper::syncResData(-1, unitsOf(job));
        HospitalDataHelper::clearWounded();
        // The amount in the response wins over the price worked out here. With a price of 120 and
        // a response that says 100, 100 is taken; if it names none, 120 is. A normal repair has a
        // price of 0.
        UserData::increaseGold(-(resp.has_gold() ? resp.gold() : price));
        // Units come home directly if the repair takes no time or the response holds no running
        // block state; otherwise the job is kept in `HealingState`.
        if (atOnce || !job.has_block_state()) HospitalDataHelper::bringHome(job.current_heal_unit());
        else HealingState.sync(job);
        LogProxy::sendLog(LogProxy::REPAIR, {{"troop_repair", unitsOf(job)}, {"endtime_up", HealingState.getLeftTime().seconds}});
    };
    send(msg::REQUEST_HEALING_TROOP_ID, req, book, done);
}

void cancelRepair() { JobRequests::cancel(BlockStateConfig::HOSPITAL, refundRepair); }

}  // namespace TroopRequest
