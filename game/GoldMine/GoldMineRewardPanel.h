// All that having a referrer and being one brings.
#pragma once

#include "game/Common/RewardListPanel.h"

class GoldMineRewardPanel : public RewardListPanel {
 public:
    GoldMineRewardPanel();
};
