// The page on which the king gives a title to a player. Each title shows its holder and the rest of the term.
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
