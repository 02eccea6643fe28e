// The recipe book: the kinds of equipment, each of which leads to its recipes.
#pragma once

#include "game/Forge/EquipmentController.h"
#include "game/Forge/ForgeBase.h"

class ForgeDesignPanel : public ForgeBasePanel {
 public:
    explicit ForgeDesignPanel(WayBack wayBack);

 private:
    void setup() override;
};

// The recipes for one kind of equipment: what each requires, what each of its qualities gives, and the odds with the player's
// best materials. The craft button takes these materials to the workbench.
class ForgeItemPanel : public ForgeBasePanel {
 public:
    ForgeItemPanel(int category, WayBack wayBack);  // `category` is a row of rules::forgeItem

 private:
    void setup() override;
    void updateMaterialEnough();
    void showRecipe(engine::Node& cell, const EquipmentController::Recipe& recipe);

    const int category;
    std::vector<EquipmentController::Recipe> recipes;
};

// Fills a cell of pageEntry.lyt, which opens a page.
void showForgeEntry(engine::Node& cell, const std::string& icon, const std::string& name, std::function<void()> open);
