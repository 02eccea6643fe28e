/*
 * Sends the forge's requests and carries their results over to the client's stock. A request gets
 * a callback, and the helpers in the unnamed namespace book cash, materials, medals and pieces
 * from the answer. Where booking depends on what was asked for, the callback keeps its own copy of
 * it. The code here subtracts nothing before the answer, and books before it calls `done`, so that
 * a page that redraws itself there finds the new numbers.
 */
#include "game/Forge/ForgeRequest.h"

#include <algorithm>

#include "game/Buffer/BufferController.h"
#include "game/ClientLog/LogProxy.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/RewardTip.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/equipment.pb.h"
#include "proto/requests/Equipment.h"
#include "rules/BuffDescIdConfig.h"
#include "rules/Constants.h"
#include "rules/Items.h"
#include "rules/Numbers.h"
#include "rules/Results.h"

namespace Stock = EquipMaterialGemHelper;

namespace {

// The job lists one id per material, so a material that was used twice is subtracted twice. Cash
// is due either way; an instant piece enters the stock at once, while otherwise the running job is
// recorded.
void bookCraft(const msg::CraftEquipmentJob& job, bool instant) {
    const auto& row = rules::equipment.at(job.equipment_id());
    UserData::increaseCash(-row.price);
    for (int id : job.material_ids()) Stock::increaseMaterials(id, -1);
    if (instant) {
        Stock::syncEquipment(job.equipment_instance_id(), job.equipment_id());
        RewardTip(rules::Notice::crafted, GetLanByKey(row.equipName));
    } else {
        CraftEquipmentState.sync(job);
    }
    AudioProxy::playEffect(AudioConfig::craftBtn);
    LogProxy::sendLog(LogProxy::EQUIPMENT, {{"equipment_id", job.equipment_id()},
                                            {"equipment_name", job.equipment_id()},
                                            {"endtime_up", CraftEquipmentState.getLeftTime().seconds}});
}

// Must run while CraftEquipmentState still holds the job, which tells what to give back; without
// one, nothing is booked. The cash comes from getCraftRefund, not from the row's price.
void refundCraft() {
    const auto* job = CraftEquipmentState.getInfo();
    if (!job) return;
    UserData::increaseCash(double(rules::getCraftRefund(job->equipment_id())));
    for (int id : job->material_ids()) Stock::increaseMaterials(id, 1);
    LogProxy::sendLog(LogProxy::EQUIPMENT_CANCEL,
                      {{"equipment_cancel", 1}, {"equipment_id", job->equipment_id()}, {"equipment_name", job->equipment_id()}});
}

// The member pointer selects the field for the used goods, and the request type is deduced from
// it. The two counts differ: for a batch of 3 at four each, the field says 12 used, and the
// request's own count says 3 made.
template <class Req>
Req combineRequest(msg::ItemCount* (Req::*used)(), int id, int64_t batch) {
    auto req = fromPlayer<Req>();
    (req.*used)()->set_id(id);
    (req.*used)()->set_count(batch * rules::COMBINE_NEED_NUM);
    req.set_count(int(batch));
    return req;
}

// Subtracts what was used up, and takes the new number of what was made from the answer. Returns false if nothing was made.
bool bookCombined(COMBINE_TYPE kind, const msg::Rows<msg::ItemCount>& stock, int used, int64_t batch) {
    bool gems = kind == COMBINE_TYPE::GEM;
    AudioProxy::playEffect(gems ? AudioConfig::gem : AudioConfig::materials);
    // An empty list, or one with nothing but the used id, means that nothing was made, and then
    // the stock stays as it is.
    if (std::ranges::all_of(stock, [used](auto& now) { return now.id() == used; })) return false;
    (gems ? Stock::increaseGems : Stock::increaseMaterials)(used, -batch * rules::COMBINE_NEED_NUM);
    for (const auto& now : stock) {
        // The used id has already been lowered above; the other counts are totals, so they replace
        // the stock instead of adding to it.
        if (now.id() == used) continue;
        gems ? Stock::syncGems(now.id(), now.count()) : Stock::syncMaterials(now.id(), now.count());
    }
    return true;
}

template <class Req>
Req socketRequest(int64_t instanceId, int socket, int gemId) {
    auto req = fromPlayer<Req>();
    req.set_equipment_instance_id(instanceId);
    req.set_grid_id(socket);
    req.set_gem_id(gemId);
    return req;
}

// The medal's count is the new total, not a difference, so the same booking fits both setting and
// removing.
void bookSockets(const msg::EquipmentBean& piece, const msg::ItemCount& gem) {
    Stock::syncEquipment(piece.instance_id(), piece.id(), &piece.inner_gem_grid());
    Stock::syncGems(gem.id(), gem.count());
}

}  // namespace

namespace ForgeRequest {

// Turns the time that the job would take with the current speed effect into gold. It may be asked
// for materials that form no recipe.
int64_t instantPrice(const std::vector<int>& materials) {
    const auto* recipe = rules::equipment.find(rules::getRecipeOf(materials));
    double speed = BufferController::getEffectValueByOne(rules::BuffDescIdConfig::craftSpeed);
    if (!recipe) return 0;
    return JobRequests::priceOf(rules::BlockStateConfig::CRAFT_EQUIP, double(rules::getCraftTime(*recipe, materials, speed)));
}

// The materials must form a recipe: unlike instantPrice, this looks the row up with `at` and has
// no branch for a missing one.
void craft(const std::vector<int>& materials, bool instant, Done done) {
    auto req = fromPlayer<msg::CastingEquipmentReq>();
    req.set_equipment_id(rules::equipment.at(rules::getRecipeOf(materials)).equipPositionId);
    for (int id : materials) req.add_id()->set_id(id);
    // Computed once, so that the price sent and the one booked as a fallback agree even if the
    // speed effect changes meanwhile.
    int64_t price = instant ? instantPrice(materials) : 0;
    if (instant) {
        req.set_instant(true);
        req.set_gold(price);
    }
    auto book = [instant, price, done](const msg::CastingEquipmentResp& resp) {
        // Without an instance id there is neither a job nor a piece: nothing is charged, and
        // `done` is not called.
        if (!resp.craft_equipment_block_state().equipment_instance_id()) return;
        // The answer's amount takes precedence: if 120 was sent and the answer says 100, then 100
        // is subtracted.
        UserData::increaseGold(-(resp.has_gold() ? resp.gold() : price));
        bookCraft(resp.craft_equipment_block_state(), instant);
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_CRAFT_EQUIPMENT, req, {.onData = book});
}

void cancelCraft() { JobRequests::cancel(rules::BlockStateConfig::CRAFT_EQUIP, refundCraft); }

void combine(COMBINE_TYPE kind, int id, int64_t batch, Done done) {
    if (kind == COMBINE_TYPE::GEM) {
        auto book = [=](const msg::GemExchangeResponse& resp) {
            if (bookCombined(kind, resp.gem(), id, batch)) done();
        };
        auto req = combineRequest(&msg::GemExchangeRequest::mutable_gem, id, batch);
        return RequestHelper::sendRequest(msg::REQUEST_COMBINE_GEM, req, {.onData = book});
    }
    auto book = [=](const msg::MaterialRefiningResponse& resp) {
        if (bookCombined(kind, resp.material(), id, batch)) done();
    };
    auto req = combineRequest(&msg::MaterialRefiningRequest::mutable_material, id, batch);
    RequestHelper::sendRequest(msg::REQUEST_COMBINE_MATERIAL, req, {.onData = book});
}

void embedGem(int64_t instanceId, int socket, int gemId, Done done) {
    auto book = [done](const msg::EmbedEquipmentGemResponse& resp) {
        bookSockets(resp.equipment(), resp.gem());
        AudioProxy::playEffect(AudioConfig::equipGems);
        done();
    };
    auto req = socketRequest<msg::EmbedEquipmentGemRequest>(instanceId, socket, gemId);
    RequestHelper::sendRequest(msg::REQUEST_EMBED_GEM, req, {.onData = book});
}

void removeGem(int64_t instanceId, int socket, const ItemCost& item, Done done) {
    const auto* piece = Stock::getEquipmentById(instanceId);
    // Looked up before the request, because bookSockets replaces the sockets and the message
    // afterwards still needs the medal's icon.
    int gemId = piece ? rules::getGemIn(*piece, socket) : 0;
    auto req = socketRequest<msg::RemovalEquipmentGemRequest>(instanceId, socket, gemId);
    if (item.itemId) req.set_item_id(item.itemId);
    auto book = [gemId, done](const msg::RemovalEquipmentGemResponse& resp) {
        bookSockets(resp.equipment(), resp.gem());
        RewardTipDialog::add(GetLanByKey("提示"), GetLanByKey("成功卸载勋章"), rules::gem.at(gemId).gemIcon);
        AudioProxy::playEffect(AudioConfig::removeGem);
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_REMOVE_GEM, req, {.costs = item, .onData = book});
}

void decompose(int64_t instanceId, ExpiringCallback<rules::Amount> done) {
    auto req = fromPlayer<msg::DismantlingEquipmentRequest>();
    req.set_equipment_instance_id(instanceId);
    auto book = [instanceId, done](const msg::DismantlingEquipmentResponse& resp) {
        Stock::removeEquipment(instanceId);
        // This count is what the player gains, so it is added, unlike the totals in bookCombined.
        Stock::increaseMaterials(resp.material().id(), resp.material().count());
        AudioProxy::playEffect(AudioConfig::breakEquipment);
        done({resp.material().id(), resp.material().count()});
    };
    // The refusal commanderCannot gets its own text here, which tells the player to take the piece
    // off first.
    RequestHelper::sendRequest(msg::REQUEST_DISCOMPOSE_EQUIPMENT, req,
                               {.onData = book, .wording = {{rules::commanderCannot, "请先卸下装备再分解"}}});
}

}  // namespace ForgeRequest
