// The dialog that describes a material or a medal and, after a combination, says how many were made. It replaces an open one.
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
