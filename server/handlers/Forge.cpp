// The forge: crafting equipment, refining materials and medals, medals in sockets, and decomposition.
#include "rules/Forge.h"

#include <algorithm>

#include "proto/Rows.h"
#include "proto/equipment.pb.h"
#include "proto/requests/Equipment.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"
#include "rules/Random.h"
#include "server/Buffs.h"
#include "server/Commander.h"
#include "server/Deeds.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Jobs.h"
#include "state/forge.pb.h"

namespace server::forge {

namespace {

// --- crafting

// Draws the quality of a new piece. The random number is kept until such a piece is finished: cancelling costs only some cash,
// and players would try again for a better quality.
int rollQuality(World& world, Player& player, int recipe, const std::vector<int>& materials) {
    // Keyed by the equipPositionId of the recipe, which craft has compared with the requested id
    // before it calls this.
    auto& luck = *player.MutableExtension(state::forge)->mutable_luck();
    if (!luck.contains(recipe)) luck[recipe] = world.random();
    // Only the random number is kept, not the quality: the odds are computed again from the
    // materials, so better materials can still change the result. The picked index starts at 0 and
    // qualities start at 1.
    return 1 + int(rules::pickWeighted(rules::getQualityOdds(materials), luck[recipe]));
}

const OnDeed forgetLuck{[](World&, Player& player, const Deed& deed) {
    // The deed carries the id of the finished piece, which differs by quality, so its row is
    // looked up to get the key that rollQuality used.
    if (deed.kind == Deed::crafted)
        player.MutableExtension(state::forge)->mutable_luck()->erase(rules::equipment.at(deed.id).equipPositionId);
}};

// Returns an unused id. Players loaded from a prepared file may own pieces with any ids.
int64_t newInstanceId(World& world, Player& player) {
    int64_t id;
    do id = world.next("equipment");
    while (findPiece(player, id));
    return id;
}

// Starts the job. If the player pays gold to skip the time, it takes 0 seconds.
int craft(World& world, Player& player, const msg::CastingEquipmentReq& req, msg::CastingEquipmentResp& resp) {
    if (findJob(player, rules::BlockStateConfig::CRAFT_EQUIP)) return jobRuns;
    std::vector<int> materials;
    for (const auto& unit : req.id()) materials.push_back(unit.id());
    // The materials decide the recipe; the id in the request is merely compared with it. The
    // result is the id of the piece in its lowest quality.
    int first = rules::getRecipeOf(materials);
    const auto* recipe = rules::equipment.find(first);
    if (!recipe || recipe->equipPositionId != req.equipment_id()) return wrongMaterials;
    if (!usableLevel(player, rules::BUILDING_ID_FORGE) || player.game().hero_syns().level() < recipe->equipLevel)
        return requirementsMissing;
    if (player.game().equipment_size() >= rules::constant(rules::Constant::equipmentCapacity)) return warehouseFull;

    // Takes one unit per entry, so a material that is listed twice needs two in stock.
    for (int material : materials)
        if (!addMaterial(player, material, -1)) return tooFewMaterials;
    if (!changeResources(player, {.cash = -double(recipe->price)})) return tooLittleCash;
    // The full time is worked out for an instant craft too, because payForTime needs it.
    auto seconds = double(rules::getCraftTime(*recipe, materials, buffsOf(player).one(rules::BuffDescIdConfig::craftSpeed)));
    if (req.instant())
        if (int refused = payForTime(world, player, rules::BlockStateConfig::CRAFT_EQUIP, seconds, req, resp)) return refused;

    // The job is filled in inside the response and then copied to the player's time list, so the
    // client and the stored game get the same values.
    auto& job = *resp.mutable_craft_equipment_block_state();
    job.set_equipment_instance_id(newInstanceId(world, player));
    // The ids of one recipe follow each other by quality: if the lowest is 100, quality 3 gives
    // 100 + 3 - 1 = 102. The piece is thus settled when the job starts, not when it ends.
    job.set_equipment_id(first + rollQuality(world, player, req.equipment_id(), materials) - 1);
    job.mutable_material_ids()->Add(materials.begin(), materials.end());
    *job.mutable_block_state() = startJob(world, req.instant() ? 0 : seconds);
    *player.mutable_game()->mutable_time_list()->mutable_craft_equipment_block_state() = job;
    return done;
}

// --- refining

void tellCount(msg::ItemCount& told, const msg::Rows<msg::IdCount>& stock, int id) {
    // Tells the whole stock that is left, not the change. An id without a row in the stock is told
    // with count 0.
    auto found = std::ranges::find(stock, id, &msg::IdCount::id);
    told.set_id(id);
    told.set_count(found == stock.end() ? 0 : found->count());
}

// Shared by materials and medals: row describes what is used up, and add is the function that
// changes the matching stock. A combineId of 0 marks something that cannot be refined further.
template <class Row>
int combine(Player& player, const Row* row, bool (*add)(Player&, int, int64_t), const msg::ItemCount& used, int batch) {
    if (!row || !row->combineId) return cannotBeRefined;
    // The client sends both the number of results and the number of units used, and they must
    // agree exactly. The product is computed in 64 bits so that a large batch cannot overflow. A
    // batch below 1 is refused first, because two negative numbers could also agree and would turn
    // the removal into a gain.
    if (batch <= 0 || used.count() != int64_t(batch) * rules::COMBINE_NEED_NUM) return badRequest;
    if (!add(player, used.id(), -used.count())) return tooFewMaterials;
    add(player, row->combineId, batch);
    return done;
}

int refine(World& world, Player& player, const msg::MaterialRefiningRequest& req, msg::MaterialRefiningResponse& resp) {
    const auto* row = rules::material.find(req.material().id());
    if (int result = combine(player, row, addMaterial, req.material(), req.count())) return result;
    tellCount(*resp.add_material(), player.game().material(), row->combineId);
    // The row belongs to the material that was used up, so the quality of the result is one
    // higher.
    tellDeed(world, player, {Deed::combinedMaterial, row->combineId, req.count(), row->materialQuality + 1});
    return done;
}

int exchange(World& world, Player& player, const msg::GemExchangeRequest& req, msg::GemExchangeResponse& resp) {
    const auto* row = rules::gem.find(req.gem().id());
    if (int result = combine(player, row, addGem, req.gem(), req.count())) return result;
    tellCount(*resp.add_gem(), player.game().gem(), row->combineId);
    tellDeed(world, player, {Deed::combinedGem, row->combineId, req.count(), row->gemLevel + 1});
    return done;
}

// --- pieces of equipment

int embedGem(World&, Player& player, const msg::EmbedEquipmentGemRequest& req, msg::EmbedEquipmentGemResponse& resp) {
    auto* piece = findPiece(player, req.equipment_instance_id());
    if (!piece) return noSuchPiece;
    if (req.grid_id() < 1 || req.grid_id() > rules::GEM_SOCKETS) return badRequest;
    if (rules::getGemIn(*piece, req.grid_id())) return socketTaken;
    if (!rules::gem.find(req.gem_id()) || !addGem(player, req.gem_id(), -1)) return noSuchGem;
    if (rules::holdsGemLike(*piece, req.gem_id())) return cannotHoldGem;
    // A socket has an entry only while it holds a gem; removeGem erases the entry and takes a
    // missing one to mean an empty socket.
    auto& socket = *piece->add_inner_gem_grid();
    socket.set_grid_id(req.grid_id());
    socket.set_gem_id(req.gem_id());
    *resp.mutable_equipment() = *piece;
    tellCount(*resp.mutable_gem(), player.game().gem(), req.gem_id());
    return done;
}

int removeGem(World&, Player& player, const msg::RemovalEquipmentGemRequest& req, msg::RemovalEquipmentGemResponse& resp) {
    auto* piece = findPiece(player, req.equipment_instance_id());
    if (!piece) return noSuchPiece;
    auto& sockets = *piece->mutable_inner_gem_grid();
    auto socket = std::ranges::find(sockets, req.grid_id(), &msg::GemGrid::grid_id);
    if (socket == sockets.end()) return socketEmpty;
    // The request must name the gem that is really in the socket, so an outdated view at the
    // client cannot remove a different one.
    if (socket->gem_id() != req.gem_id()) return otherGem;
    // With a tool, the gem returns to the stock, provided the tool suits the gem's level. Without
    // one, the gem is lost, as the socket is emptied and nothing is added.
    if (req.has_item_id()) {
        if (!rules::canRemoveGem(req.item_id(), rules::gem.at(req.gem_id()).gemLevel)) return toolTooWeak;
        if (int result = spendItem(player, req.item_id())) return result;
        addGem(player, req.gem_id(), 1);
    }
    sockets.erase(socket);
    *resp.mutable_equipment() = *piece;
    tellCount(*resp.mutable_gem(), player.game().gem(), req.gem_id());
    return done;
}

int decompose(World& world, Player& player, const msg::DismantlingEquipmentRequest& req,
              msg::DismantlingEquipmentResponse& resp) {
    auto& pieces = *player.mutable_game()->mutable_equipment();
    // Searches for an iterator instead of calling findPiece, because erase below needs one.
    auto piece = std::ranges::find(pieces, req.equipment_instance_id(), &msg::EquipmentBean::instance_id);
    if (piece == pieces.end()) return noSuchPiece;
    if (isWorn(player, piece->instance_id())) return commanderCannot;
    // Refers to the rule table, not to the piece, but the piece's id must be read before the piece
    // is erased.
    const auto& remains = rules::equipment.at(piece->id()).reward;
    // The entries are equally likely, and a material that is listed twice has twice the chance.
    // With 3 entries, a draw of 0.7 gives 2.1 and so index 2. The draw must stay below 1 to keep
    // the index in range.
    int material = remains.at(size_t(world.random() * double(remains.size())));
    pieces.erase(piece);
    addMaterial(player, material, 1);
    resp.mutable_material()->set_id(material);
    resp.mutable_material()->set_count(1);
    return done;
}

const Handler answers[] = {
    {msg::REQUEST_CRAFT_EQUIPMENT, craft}, {msg::REQUEST_COMBINE_MATERIAL, refine},
    {msg::REQUEST_COMBINE_GEM, exchange},  {msg::REQUEST_EMBED_GEM, embedGem},
    {msg::REQUEST_REMOVE_GEM, removeGem},  {msg::REQUEST_DISCOMPOSE_EQUIPMENT, decompose},
};

}  // namespace

}  // namespace server::forge
