// The whole city in figures, as its command center shows it.
#pragma once

#include "game/Common/StatLines.h"
#include "game/Core/Frame/CommonTopPanel.h"

// Every building with its level.
class StrongHoldBuild : public CommonTopPanel {
 public:
    StrongHoldBuild();

 private:
    void setup() override;
    void refresh() override;

    std::vector<StatLine> rural, urban;
};

// The army, its limits and its buffs, as they are when the page opens.
class StrongHoldMilitary : public CommonTopPanel {
 public:
    StrongHoldMilitary();

 private:
    void setup() override;
};

// Stock and yield of each resource, kept current. A tap unfolds where the yield comes from.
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
