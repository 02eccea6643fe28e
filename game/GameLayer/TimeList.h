// What takes its time, at the left edge of city and map: the running jobs and the player's marches. The list only shows them, so
// a row comes and goes with its job, whoever starts, ends or cancels it. Rows are found by their keys:
// "timeList/build/actionBtn".
#pragma once

#include "game/Core/Hook.h"
#include "game/GameLayer/HudLayer.h"
#include "game/GameLayer/TimeItem.h"

class TimeList : public HudLayer {
 public:
    TimeList() : HudLayer("timeList", "timeList.lyt") {}
    void refresh() override;

    static inline Hook<std::vector<TimeItem>()> marchItems;  // the march manager's part of the list
    static inline Hook<void(int kind)> openSpeedUp;          // the dialog with the items that shorten a job

 private:
    void setup() override;
    engine::Node* outlet(std::string_view name) override;

    bool unfolded = false;
};
