// The prompt of a rebel army: its taunt, the best of what it may leave, and what an attack takes. It shows how things stand when
// it opens; whether the rebel is still there, the march finds out.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"
#include "rules/MapTables.h"

class RebelPanel : public MapPrompt {
 public:
    RebelPanel(rules::Place place, const rules::Rebel& rebel) : MapPrompt("RebelPanel", place), rebel(rebel) {}

 private:
    void setup() override;
    void attack() const;

    const rules::Rebel rebel;
};
