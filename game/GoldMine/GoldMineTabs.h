// The three tabs of the gold mine. Each shows what PlatformData holds.
#pragma once

#include "game/Core/Frame/Screen.h"

// The friends who play, each of whom may be sent a gift a day.
class FriendListPanel : public Screen {
 public:
    FriendListPanel() : Screen("FriendListPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void ask();
    bool known = false;  // who they are
};

// The next reward for the number of friends who play.
class InviteFriendPanel : public Screen {
 public:
    InviteFriendPanel() : Screen("InviteFriendPanel") {}

 private:
    void setup() override;
    void refresh() override;
};

// The player's referrer and his apprentices, with the rewards that their growth brings.
class RecommendListPanel : public Screen {
 public:
    RecommendListPanel() : Screen("RecommendListPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
