/*
 * Works out crafting from the ids of the materials: the recipe, the odds of each quality and the
 * time. It also finds the medals in a piece of equipment and the items that can remove them. Odds
 * and time rest on the sorted qualities, so the order of the ids does not matter. `getRecipeOf`
 * answers 0 for an unknown id, but the functions that use qualities need ids that have a row.
 */
#include "rules/Forge.h"

#include <algorithm>

#include "proto/equipment.pb.h"
#include "rules/Constants.h"
#include "rules/Numbers.h"

namespace rules {

namespace {

std::vector<int> qualitiesOf(const std::vector<int>& materials) {
    std::vector<int> qualities;
    for (int id : materials) qualities.push_back(material.at(id).materialQuality);
    std::ranges::sort(qualities);
    return qualities;
}

}  // namespace

int getRecipeOf(const std::vector<int>& materials) {
    std::vector<int> types;
    for (int id : materials) {
        const Material* row = material.find(id);
        if (!row) return 0;
        types.push_back(row->materialType);
    }
    return getEquipmentOf(std::move(types));
}

int getBestQuality(const std::vector<int>& materials) { return materials.empty() ? 0 : qualitiesOf(materials).back(); }

// Qualities 2, 2 and 4 give the steps 0 and 2. The chances of the row with these steps then fill
// the odds from quality 2 upwards; any beyond the highest quality are dropped.
QualityOdds getQualityOdds(const std::vector<int>& materials) {
    std::vector<int> qualities = qualitiesOf(materials), steps;
    for (size_t i = 1; i < qualities.size(); ++i) steps.push_back(qualities[i] - qualities[i - 1]);
    QualityOdds odds{};
    for (const auto& [id, row] : qualityConfig) {
        if (row.dValue != steps) continue;
        size_t quality = size_t(qualities.front());
        for (int chance : row.chances)
            if (quality <= odds.size()) odds[quality++ - 1] = chance;
        break;
    }
    return odds;
}

// For level 10, a constant of 60 and two materials with coefficient 2, the time is 10 * 60 * 2 * 2
// = 2400 seconds; a buff of 0.5 cuts it to 1600.
int64_t getCraftTime(const Equipment& recipe, const std::vector<int>& materials, double speedBuff) {
    if (materials.empty()) return 0;
    double seconds = double(recipe.equipLevel) * equipmenttime.at(getBestQuality(materials)).constant;
    for (int quality : qualitiesOf(materials)) seconds *= equipmenttime.at(quality).coefficient;
    return MathCeil(seconds / (1 + speedBuff));
}

int64_t getCraftRefund(int equipId) { return MathFloor(equipment.at(equipId).price * constantShare(Constant::cancelCraft)); }

int getGemIn(const msg::EquipmentBean& piece, int socket) {
    for (const auto& grid : piece.inner_gem_grid())
        if (grid.grid_id() == socket) return grid.gem_id();
    return 0;
}

bool holdsGemLike(const msg::EquipmentBean& piece, int gemId) {
    return std::ranges::any_of(piece.inner_gem_grid(), [type = gem.at(gemId).gemType](const auto& grid) {
        // A socket whose gem id has no row is skipped, while `gemId` itself must have one.
        const Gem* medal = gem.find(grid.gem_id());
        return medal && medal->gemType == type;
    });
}

bool canRemoveGem(int itemId, int gemLevel) {
    // A tool also works below its limit: item 595 removes medals of levels 1 to 4.
    return std::ranges::any_of(GEM_REMOVERS, [=](GemRemover tool) { return tool.itemId == itemId && gemLevel <= tool.gemLevel; });
}

}  // namespace rules
