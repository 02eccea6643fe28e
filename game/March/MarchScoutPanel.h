// A dialog that shows the price and the duration of a scout's march, and sends the scout. No troops are needed.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTarget.h"

class MarchScoutPanel : public Dialog {
 public:
    explicit MarchScoutPanel(const MarchTarget& target) : Dialog("MarchScoutPanel"), target(target) {}
    static void open(const MarchTarget& target);  // if scouting is not possible, says why

 private:
    void setup() override;
    void dispatchTroop();

    const MarchTarget target;
};
