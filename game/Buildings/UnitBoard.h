// A dialog for one kind of unit on a building's page: what the unit is, how many to produce or repair, and what that costs.
// `building` is the war factory, the wall or the maintenance center.
#pragma once

#include <limits>

#include "game/Core/Frame/Dialog.h"
#include "rules/Troops.h"

class UnitBoard : public Dialog {
 protected:
    UnitBoard(std::string name, int building, int type);
    void loadBoard(const std::string& action, int64_t least, int64_t chosen, std::function<void(int64_t num)> act);
    void refresh() override;
    int64_t chosen();

    struct Outlay {
        rules::Resources cost;
        double seconds;
    };
    virtual int64_t most() const = 0;
    virtual Outlay outlayOf(int64_t num) const = 0;

    const int building, type;
    const rules::UnitKind& unit;

 private:
    int64_t limit = std::numeric_limits<int64_t>::max();
};

// Orders troops or traps. For a locked kind, names the research that unlocks it.
class TrainingTroopPanel : public UnitBoard {
 public:
    TrainingTroopPanel(int building, int type) : UnitBoard("TrainingTroopPanel", building, type) {}

 private:
    void setup() override;
    void refresh() override;
    int64_t most() const override;
    Outlay outlayOf(int64_t num) const override;
    void nameResearch();
    void createTroops(int64_t num);
};

// Selects how many wounded units of a kind are part of the next repair.
class HospitalHealingPanel : public UnitBoard {
 public:
    HospitalHealingPanel(int type, std::function<void()> queued);

 private:
    void setup() override;
    void refresh() override;
    int64_t most() const override;
    Outlay outlayOf(int64_t num) const override;

    const std::function<void()> queued;
    const int64_t before;  // number selected when the dialog opened
};

// Shows a unit in a unitFrame.lyt, on the colour of its tier.
void showUnit(engine::Node& frame, const rules::UnitKind& unit);

// Adds a unitCell.lyt to a grid, which sorts its cells by rising `z`. The cell of kind 5 is the outlet `troopNode_5`.
engine::Node& addUnitCell(engine::Node& grid, int type, const rules::UnitKind& unit, std::function<void()> tapped, int z = 0);

// Fills a resourceStrip.lyt with the player's resources. A tap on one opens the items that add to it.
void showResourceStrip(engine::Node& strip);
