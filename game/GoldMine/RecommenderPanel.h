// Lists the friends who play this game. The player can choose one of them as referrer, once and for good.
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
