// Says what a material or a medal is, and how many of it the player has just received. A later tip takes the place of an open
// one.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/Forge/ForgeGoods.h"

class ForgeTipPanel : public Dialog {
 public:
    ForgeTipPanel(COMBINE_TYPE type, rules::Amount goods) : Dialog("ForgeTipPanel"), type(type), goods(goods) {}
    static void open(COMBINE_TYPE type, int id, int64_t count = 0);

 private:
    void setup() override;
    const COMBINE_TYPE type;
    const rules::Amount goods;
};
