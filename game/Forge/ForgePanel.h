// Where equipment is crafted. The types of the materials that the player lays on the bench pick the recipe, their qualities give
// the odds; the server rolls the dice. While a piece is in the making, the bench shows that job and takes nothing else.
#pragma once

#include <array>
#include <vector>

#include "game/Forge/ForgeBase.h"
#include "rules/Forge.h"

// The materials of the recipe that the player chose last. They lie on the bench again when he comes back, as far as he has them.
namespace ForgeMemento {
void saveCraftMaterialIds(std::vector<int> materials);
}

class ForgePanel : public ForgeBasePanel {
 public:
    ForgePanel();

    static constexpr int HELP = 90;  // what the odds mean

 private:
    void setup() override;

    std::vector<int> placed() const;
    void place(int materialId);
    void takeOut(size_t slot);
    void slotsChanged();
    void cleanGrid();

    void show();
    void showStock();
    void refresh() override;
    void sendSparks();

    void craftEquipment(bool instant);
    void cancelCraft();

    std::array<int, rules::CRAFT_SLOTS> slots{};  // ids of materials; 0 for an empty one
    bool working = false;                         // the slots show those of a job
};
