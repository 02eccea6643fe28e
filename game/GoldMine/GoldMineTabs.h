// The three tabs of the gold mine.
#pragma once

#include "game/Core/Frame/Screen.h"

// The friends who play this game. The player can send each of them one gift a day, up to a limit.
class FriendListPanel : public Screen {
 public:
    FriendListPanel() : Screen("FriendListPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void ask();
    bool known = false;  // whether the friends are loaded
};

// The next reward for the number of friends who play this game.
class InviteFriendPanel : public Screen {
 public:
    InviteFriendPanel() : Screen("InviteFriendPanel") {}

 private:
    void setup() override;
    void refresh() override;
};

// The player's referrer and apprentices, with the rewards for the levels that the apprentices and the player reach.
class RecommendListPanel : public Screen {
 public:
    RecommendListPanel() : Screen("RecommendListPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
