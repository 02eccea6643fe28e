// The forge's recipes: which of the player's materials would go into each, and whether level, cash and materials suffice.
#pragma once

#include <vector>

namespace EquipmentController {

struct Recipe {
    int equipId = 0;            // the row of its lowest quality
    std::vector<int> allotted;  // the best material for each slot, from what earlier slots leave; 0: none
    bool hasLevel = false, hasCash = false;

    std::vector<int> materials() const;  // without the slots that cannot be filled
    bool equipCanForge() const { return hasLevel && hasCash && materials().size() == allotted.size(); }
};

Recipe evaluate(int equipId);

// Returns first the recipes that the commander's level allows, the highest first; then the others, the lowest first.
std::vector<Recipe> getEquipmentsArrByType(int equipType);

}  // namespace EquipmentController
