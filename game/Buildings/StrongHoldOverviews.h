// Pages with figures of the whole city, opened from its command center.
#pragma once

#include "game/Common/StatLines.h"
#include "game/Core/Frame/CommonTopPanel.h"

// All buildings with their levels.
class StrongHoldBuild : public CommonTopPanel {
 public:
    StrongHoldBuild();

 private:
    void setup() override;
    void refresh() override;

    std::vector<StatLine> rural, urban;
};

// The army, its limits and its buffs.
class StrongHoldMilitary : public CommonTopPanel {
 public:
    StrongHoldMilitary();

 private:
    void setup() override;
};

// The stock and yield of each resource, kept up to date. A tap unfolds the sources of the yield.
class StrongHoldResc : public CommonTopPanel {
 public:
    StrongHoldResc();

 private:
    void setup() override;
    void refresh() override;
    void toggle(int resource);
    void unfold(int resource, bool yes);
    engine::Node& cell(int resource);
};
