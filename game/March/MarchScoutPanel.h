// Asks whether to send a scout, with his price and his time, and sends him. He takes no troops.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTarget.h"

class MarchScoutPanel : public Dialog {
 public:
    explicit MarchScoutPanel(const MarchTarget& target) : Dialog("MarchScoutPanel"), target(target) {}
    static void open(const MarchTarget& target);  // unless something speaks against it

 private:
    void setup() override;
    void dispatchTroop();

    const MarchTarget target;
};
