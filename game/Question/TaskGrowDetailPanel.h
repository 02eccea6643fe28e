// The details of a growth quest: its goal, where to reach it, and its rewards. The page that opens this one claims the reward.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class TaskGrowDetailPanel : public CommonTopPanel {
 public:
    TaskGrowDetailPanel(int questId, std::function<void()> claim);

 private:
    void setup() override;
    void refresh() override;

    const int questId;
    const std::function<void()> claim;
};
