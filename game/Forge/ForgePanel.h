// The page on which equipment is crafted. The types of the materials on the workbench determine the recipe, and their qualities
// the odds; the server draws the result. While a piece is being crafted, the workbench shows that job and takes nothing else.
#pragma once

#include <array>
#include <vector>

#include "game/Forge/ForgeBase.h"
#include "rules/Forge.h"

// The materials of the recipe that the player has chosen last. When the page opens, they are put on the workbench again, as far
// as the player still has them.
namespace ForgeMemento {
void saveCraftMaterialIds(std::vector<int> materials);
}

class ForgePanel : public ForgeBasePanel {
 public:
    ForgePanel();

    static constexpr int HELP = 90;  // the text about the odds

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

    std::array<int, rules::CRAFT_SLOTS> slots{};  // ids of materials; 0: empty
    bool working = false;                         // a job is running, and the slots show its materials
};
