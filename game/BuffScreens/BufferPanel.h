// The buff shop: a list of the groups of buffs that items can start, each with the time left of its running buff. The newbie
// protection is listed only if it runs when the page opens.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"

class BufferPanel : public CommonTopPanel {
 public:
    BufferPanel();

 private:
    void setup() override;
    void refresh() override;

    std::vector<int> groups;  // by row
};

// Shows the time left of a group's buff in `bar`, which is made from countdownBar.lyt, or hides it if none runs. Returns whether
// one runs.
bool showBuffTime(engine::Node& bar, int group);
