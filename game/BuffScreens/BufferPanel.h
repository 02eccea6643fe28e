// The buff shop: the groups of buffs that items can begin, each with the time that its buff still runs. The rows are those of the
// moment it opens; the newbie protection has one while it lasts.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class BufferPanel : public CommonTopPanel {
 public:
    BufferPanel();

 private:
    void setup() override;
    void refresh() override;

    std::vector<int> groups;  // of each row
};

// Fills a `use` of countdownBar.lyt with what is left of a group's buff, or hides it. True while one runs.
bool showBuffTime(engine::Node& bar, int group);
