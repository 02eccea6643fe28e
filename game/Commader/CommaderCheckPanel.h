// Shows another player's commander with their equipment.
#pragma once

#include <cstdint>

#include "game/Core/Frame/CommonTopPanel.h"

namespace msg {
class HeroSummaryInfo;
}

class CommaderCheckPanel : public CommonTopPanel {
 public:
    explicit CommaderCheckPanel(int64_t userId);

 private:
    void setup() override;
    // Runs again on each retry after a failed request.
    void ask();
    void show(const msg::HeroSummaryInfo& hero);

    // Set once by the constructor, so a retry asks about the same player.
    const int64_t userId;
};
