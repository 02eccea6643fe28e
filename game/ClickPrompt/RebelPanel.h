// The prompt of a rebel army: its taunt, the best of what it may leave, and what an attack takes.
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
