// The friends who play, one of whom the player may name as his referrer, once and for good.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class RecommenderPanel : public CommonTopPanel {
 public:
    RecommenderPanel();

 private:
    void setup() override;
    void ask();
    void showFriends();
};
