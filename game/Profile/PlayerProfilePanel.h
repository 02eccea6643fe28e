// The profile of the player or of another one: name, title and announcement, the possible actions, and statistics.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Profile/ProfileStats.h"
#include "proto/player.pb.h"

class PlayerProfilePanel : public CommonTopPanel {
 public:
    explicit PlayerProfilePanel(int64_t userId);

 private:
    void setup() override;
    void ask();
    void renew();
    void showHeader();
    void showFigures();
    void showAlliance();
    void askForStats();
    int titleNow() const;
    void build();
    void showTitle();
    void setupButtons();
    void showList(std::vector<ProfileStat> stats);
    void refresh() override;
    bool isOwn() const;

    int64_t userId;
    msg::PlayerInfo player;
    int64_t ownPower = 0;  // the player's own power at the last refresh, to notice changes
    std::vector<ProfileStat> stats;
    int titleId = 0;
};
