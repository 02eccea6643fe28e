// The three tabs of the gold mine. Each shows what PlatformData holds, anew whenever that changes.
#pragma once

#include "game/Core/Frame/Screen.h"

class GoldMineTab : public Screen {
 public:
    virtual void refresh() = 0;

 protected:
    using Screen::Screen;
};

// The friends who play, each of whom may be sent a gift a day.
class FriendListPanel : public GoldMineTab {
 public:
    FriendListPanel() : GoldMineTab("FriendListPanel") {}
    void refresh() override;

 private:
    void setup() override;
    void ask();
    bool known = false;  // who they are
};

// The next reward for the number of friends who play.
class InviteFriendPanel : public GoldMineTab {
 public:
    InviteFriendPanel() : GoldMineTab("InviteFriendPanel") {}
    void refresh() override;

 private:
    void setup() override;
};

// The player's referrer and his apprentices, with the rewards that their growth brings.
class RecommendListPanel : public GoldMineTab {
 public:
    RecommendListPanel() : GoldMineTab("RecommendListPanel") {}
    void refresh() override;

 private:
    void setup() override;
};
