// All rewards for having a referrer and for being one.
#pragma once

#include "game/Common/RewardListPanel.h"

class GoldMineRewardPanel : public RewardListPanel {
 public:
    GoldMineRewardPanel();
};
