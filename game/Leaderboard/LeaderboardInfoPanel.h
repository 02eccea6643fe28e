// One ranking of the kingdom's players or alliances, with the player's own place or that of the player's alliance.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/requests/Profile.h"
#include "rules/Statistics.h"

class LeaderboardInfoPanel : public CommonTopPanel {
 public:
    LeaderboardInfoPanel(int type, rules::Statistic kind);

 private:
    void setup() override { ask(); }
    void ask();
    void show(const msg::QueryLeaderBoardResp& ranking);

    int type;
    rules::Statistic kind;
};
