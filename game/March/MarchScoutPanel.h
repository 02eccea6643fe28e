// Asks whether to send a scout, with his price and his time, and sends him. He takes no troops.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "proto/common.pb.h"

class MarchScoutPanel : public Dialog {
 public:
    explicit MarchScoutPanel(const msg::Point& dest) : Dialog("MarchScoutPanel"), dest(dest) {}
    static void open(const msg::Point& dest);  // unless something speaks against it

 private:
    void setup() override;
    void dispatchTroop();

    const msg::Point dest;
};
