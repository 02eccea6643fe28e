// All that having a referrer and being one brings, level by level, with its worth in gold.
#pragma once

#include "game/Core/Frame/Dialog.h"

class GoldMineRewardPanel : public Dialog {
 public:
    GoldMineRewardPanel() : Dialog("GoldMineRewardPanel") {}

 private:
    void setup() override;
};
