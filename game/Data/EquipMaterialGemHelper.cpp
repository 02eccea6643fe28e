/*
 * Keeps counts of materials and gems by table id, and the pieces of equipment as a list. Materials
 * and gems share the same helpers for replacing, setting, reading and sorting. The sorted views of
 * the counts are new lists, whereas `sortEquipment` reorders the stored pieces. Pointers and
 * references to pieces lead into that list, so don't keep them across a change or a sort.
 */
#include "game/Data/EquipMaterialGemHelper.h"

#include <algorithm>
#include <tuple>

#include "game/Buffer/BufferFactory.h"
#include "game/Core/State.h"
#include "proto/equipment.pb.h"
#include "proto/sync.pb.h"
#include "rules/Numbers.h"

using rules::Amount;

namespace {

using Counts = std::map<int, int64_t>;
Synced<Counts> materials, gems;
Synced<std::vector<msg::EquipmentBean>> pieces;  // in order of arrival until `sortEquipment` is called

void sync(Counts& counts, const msg::Rows<msg::IdCount>& list) {
    // Ids that are missing in the new list must disappear, so the old counts are dropped first.
    // Rows with 0 aren't stored.
    counts.clear();
    for (const msg::IdCount& row : list)
        if (row.count()) counts[row.id()] = row.count();
}

void set(Counts& counts, int id, int64_t count) {
    // A count of 0 removes the entry, so that the map doesn't fill up with things the player no
    // longer has.
    if (count) counts[id] = count;
    else counts.erase(id);
}

int64_t numberOf(const Counts& counts, int id) {
    auto found = counts.find(id);
    return found == counts.end() ? 0 : found->second;
}

// Returns the entries that the player owns and the table knows, by descending `rank`.
template <class R, class Rank>
std::vector<Amount> sorted(const Counts& counts, const rules::Table<R>& table, Rank rank) {
    // The increase functions store their sum without dropping a 0, hence the test of the count.
    // Ids unknown to the table are left out because the comparison below looks up each row.
    std::vector<Amount> list;
    for (auto& [id, count] : counts)
        if (count > 0 && table.find(id)) list.push_back({id, count});
    std::sort(list.begin(), list.end(),
              [&](const Amount& a, const Amount& b) { return rank(a.id, table.at(a.id)) > rank(b.id, table.at(b.id)); });
    return list;
}

// The instance id comes last and settles ties between pieces that are otherwise equal. The piece's
// id must be in the equipment table.
auto rankOf(const msg::EquipmentBean& piece) {
    const rules::Equipment& row = rules::equipment.at(piece.id());
    return std::make_tuple(row.equipType, row.equipLevel, row.property, piece.instance_id());
}

}  // namespace

namespace EquipMaterialGemHelper {

void syncMaterials(const msg::Rows<msg::IdCount>& list) { sync(*materials, list); }
void syncMaterials(int id, int64_t count) { set(*materials, id, count); }
void increaseMaterials(int id, int64_t by) { (*materials)[id] = rules::addAmounts(getMaterialNumById(id), by); }
const Counts& getMaterials() { return *materials; }
int64_t getMaterialNumById(int id) { return numberOf(*materials, id); }

std::vector<Amount> getMaterialsTypeSort(int type) {
    auto list = sortMatiralByQandId();
    // Removing entries keeps the order by quality. The look-up finds each row, since `sorted` has
    // left out unknown ids.
    std::erase_if(list, [type](const Amount& a) { return rules::material.at(a.id).materialType != type; });
    return list;
}

std::vector<Amount> sortMatiralByQandId() {
    // Within one quality the ids are compared as text, not as numbers: 95 comes before 1001,
    // because "9" is greater than "1".
    return sorted(*materials, rules::material,
                  [](int id, const rules::Material& row) { return std::make_pair(row.materialQuality, std::to_string(id)); });
}

void syncGems(const msg::Rows<msg::IdCount>& list) { sync(*gems, list); }
void syncGems(int id, int64_t count) { set(*gems, id, count); }
void increaseGems(int id, int64_t by) { (*gems)[id] = rules::addAmounts(getGemsNumById(id), by); }
const Counts& getGems() { return *gems; }
int64_t getGemsNumById(int id) { return numberOf(*gems, id); }

// Adds up the counts, so three gems of one id count as 3.
int64_t getGemsNumber() {
    int64_t sum = 0;
    for (auto& [id, count] : *gems) sum = rules::addAmounts(sum, count);
    return sum;
}

std::vector<Amount> sortGemByTypeandLv() {
    return sorted(*gems, rules::gem, [](int, const rules::Gem& row) { return std::make_pair(row.gemType, row.gemLevel); });
}

// --- equipment

void syncEquipment(const msg::Rows<msg::EquipmentBean>& list) { pieces->assign(list.begin(), list.end()); }

void syncEquipment(int64_t instanceId, int equipId, const msg::Rows<msg::GemGrid>* grids) {
    // A piece with this instance id is removed first, so the call serves both to add and to
    // replace. The new entry goes to the end of the list. `grids` must not point into the stored
    // pieces, since they are moved or destroyed before it is read.
    removeEquipment(instanceId);
    msg::EquipmentBean& piece = pieces->emplace_back();
    piece.set_instance_id(instanceId);
    piece.set_id(equipId);
    // Without `grids` the piece has no gems, even if the replaced one had some.
    if (grids) *piece.mutable_inner_gem_grid() = *grids;
}

void removeEquipment(int64_t instanceId) {
    BufferFactory::refresh();
    std::erase_if(*pieces, [instanceId](const msg::EquipmentBean& piece) { return piece.instance_id() == instanceId; });
}

const std::vector<msg::EquipmentBean>& getEquipment() { return *pieces; }

const std::vector<msg::EquipmentBean>& sortEquipment() {
    // The order of arrival is lost here, and pieces added later go to the end until the next sort.
    std::sort(pieces->begin(), pieces->end(), [](auto& a, auto& b) { return rankOf(a) > rankOf(b); });
    return *pieces;
}

const msg::EquipmentBean* getEquipmentById(int64_t instanceId) {
    for (const auto& piece : *pieces)
        if (piece.instance_id() == instanceId) return &piece;
    return nullptr;
}

}  // namespace EquipMaterialGemHelper
