// One kind of unit in detail: its figures, its ratings and the buffs that apply to it. Here the player also dismisses troops or
// traps for good, or scraps wounded units. `building` says whose they are: the war factory's, the wall's or the maintenance
// center's.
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
