// The book of recipes: its chapters, one for each kind of equipment, and the recipes of a chapter.
#pragma once

#include "game/Forge/EquipmentController.h"
#include "game/Forge/ForgeBase.h"

class ForgeDesignPanel : public ForgeBasePanel {
 public:
    explicit ForgeDesignPanel(WayBack wayBack);

 private:
    void setup() override;
};

// What each recipe takes, what each of its qualities gives, and the odds with the player's best materials. A recipe that he can
// afford goes to the bench with them.
class ForgeItemPanel : public ForgeBasePanel {
 public:
    ForgeItemPanel(int category, WayBack wayBack);  // a row of rules::forgeItem

 private:
    void setup() override;
    void updateMaterialEnough();
    void showRecipe(engine::Node& cell, const EquipmentController::Recipe& recipe);

    const int category;
    std::vector<EquipmentController::Recipe> recipes;
};

// A cell of pageEntry.lyt, which leads to a page.
void showForgeEntry(engine::Node& cell, const std::string& icon, const std::string& name, std::function<void()> open);
