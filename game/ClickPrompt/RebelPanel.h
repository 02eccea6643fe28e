// The dialog of a rebel army: its taunt, some of its possible rewards, and the energy that an attack costs.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"
#include "rules/MapTables.h"

class RebelPanel : public TilePrompt {
 public:
    RebelPanel(rules::Place place, const rules::Rebel& rebel) : TilePrompt("RebelPanel", place), rebel(rebel) {}

 private:
    void setup() override;
    void attack() const;

    const rules::Rebel rebel;
};
