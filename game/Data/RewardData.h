// The one way in which the client books a reward that the server has given.
#pragma once

#include "rules/Reward.h"

void bookReward(const rules::Reward& reward);
