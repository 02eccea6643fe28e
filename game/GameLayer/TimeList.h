// The list of running jobs and marches at the left edge of city and map. Its rows follow the player's data, and are found by
// their keys: "timeList/build/actionBtn".
#pragma once

#include "game/Core/Hook.h"
#include "game/GameLayer/HudLayer.h"
#include "game/GameLayer/TimeItem.h"

class TimeList : public HudLayer {
 public:
    TimeList() : HudLayer("timeList", "timeList.lyt") {}
    void refresh() override;

    static inline Hook<std::vector<TimeItem>()> marchItems;  // the rows of the player's marches
    static inline Hook<void(int kind)> openSpeedUp;          // opens the page with the items that shorten a job

 private:
    void setup() override;
    engine::Node* outlet(std::string_view name) override;

    bool unfolded = false;
};
