// The recipes as they stand for the player: which of his materials would go into each, and whether he could craft it now.
#pragma once

#include <vector>

namespace EquipmentController {

struct Recipe {
    int equipId = 0;            // the first row of the family
    std::vector<int> allotted;  // for each of its slots the best material that no earlier slot took; 0 when none is left
    bool hasLevel = false, hasCash = false;

    std::vector<int> materials() const;  // of the slots that can be filled
    bool equipCanForge() const { return hasLevel && hasCash && materials().size() == allotted.size(); }
};

Recipe evaluate(int equipId);

// Those that the commander's level allows, the highest first; then the others, the nearest first.
std::vector<Recipe> getEquipmentsArrByType(int equipType);

}  // namespace EquipmentController
