/*
 * Works out what the player could craft right now. The list picks the quality 1 rows of one kind
 * and has each evaluated on its own, so two recipes may count on the same material.
 */
#include "game/Forge/EquipmentController.h"

#include <algorithm>

#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/UserData.h"

namespace EquipmentController {

std::vector<int> Recipe::materials() const {
    std::vector<int> filled = allotted;
    std::erase(filled, 0);
    return filled;
}

Recipe evaluate(int equipId) {
    const auto& row = rules::equipment.at(equipId);
    Recipe recipe{equipId, {}, CommaderData::getLevel() >= row.equipLevel, UserData::getCash() >= row.price};
    for (int type : row.material) {
        auto owned = EquipMaterialGemHelper::getMaterialsTypeSort(type);
        // Skips a material once earlier slots have taken all of it: with one piece owned, a second
        // slot of that type gets the next entry.
        auto best =
            std::ranges::find_if(owned, [&](auto& stock) { return std::ranges::count(recipe.allotted, stock.id) < stock.num; });
        recipe.allotted.push_back(best == owned.end() ? 0 : best->id);
    }
    return recipe;
}

std::vector<Recipe> getEquipmentsArrByType(int equipType) {
    std::vector<Recipe> recipes;
    for (const auto& [id, row] : rules::equipment)
        if (row.equipType == equipType && row.property == 1) recipes.push_back(evaluate(id));
    // Recipes above the commander's level share the key 0, and the stable sort keeps them in table
    // order.
    std::ranges::stable_sort(recipes, std::greater(), [](const Recipe& recipe) {
        return recipe.hasLevel ? rules::equipment.at(recipe.equipId).equipLevel : 0;
    });
    return recipes;
}

}  // namespace EquipmentController
