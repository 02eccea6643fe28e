// Where the king gives one player a title, or another one than he has. Every title shows its holder and what is left of his term.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/player.pb.h"

class KingDomAssignTitlePanel : public CommonTopPanel {
 public:
    explicit KingDomAssignTitlePanel(const msg::PlayerInfo& player);

 private:
    void setup() override;
    void fillRow(engine::Node& cell, int titleId);
    void assignTitle(int titleId);
    void leaveForProfile(int64_t userId);
    int area() const { return player.position().d(); }

    const msg::PlayerInfo player;
};
