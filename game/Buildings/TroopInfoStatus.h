// One kind of unit in detail: its values, its ratings and its buffs. The player can also dismiss troops or traps for good here,
// or scrap wounded units. `building` is the war factory, the wall or the maintenance center.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "rules/Troops.h"

class TroopInfoStatusPanel : public Dialog {
 public:
    TroopInfoStatusPanel(int building, int type) : Dialog("TroopInfoStatusPanel"), building(building), type(type) {}

 private:
    void setup() override;
    int64_t owned() const;
    void refresh() override;
    void showFigures(const rules::UnitKind& unit);
    void askToDismiss(int64_t num);

    const int building, type;
};
