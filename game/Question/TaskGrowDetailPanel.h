// One growth quest: what it asks for, where to do it, and what it brings. The page that opens this one claims the
// reward.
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
